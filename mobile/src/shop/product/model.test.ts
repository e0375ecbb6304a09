import type { Line } from '@mirvela/shop/src/basket/checkout';
import {
  countInBasket,
  getInitialVariant,
  getMaxQuantity,
  getVariantValue,
  getVariantValues,
  isAvailable,
  type ProductVariant,
  productTypeOf,
} from './model';

const variant = (attribute?: string, values: string[] = [], quantityInStock?: number): ProductVariant => ({
  id: values.join(),
  name: values.join(),
  quantityInStock,
  attributes: attribute ? [{ attribute: { name: attribute }, values: values.map((name) => ({ name })) }] : [],
});

it.each([
  ['color_variant', 'COLOR'],
  ['shoe size_variant (EU)', 'SIZE'],
  ['size_variant of color_variant', 'COLOR'],
  ['Color_Variant', 'NO_VARIANT'],
  [undefined, 'NO_VARIANT'],
])('a first attribute "%s" makes a product %s', (attribute, type) => {
  expect(productTypeOf([variant(attribute), variant('color_variant')])).toBe(type);
});

it('has no type and no values without variants', () => {
  expect(productTypeOf([])).toBe('NO_VARIANT');
  expect(productTypeOf(null)).toBe('NO_VARIANT');
  expect(getVariantValues(null)).toEqual([]);
  expect(getVariantValue(undefined)).toBe('');
});

it('lists the values of all variants in order, with repeats', () => {
  const variants = [
    variant('color_variant', [' red ', 'blue']),
    variant(),
    variant('color_variant', ['red']),
  ];
  expect(getVariantValues(variants)).toEqual(['red', 'blue', 'red']);
  expect(getVariantValue(variants[0])).toBe('red');
});

it.each([
  [[], true],
  [[0, 0], false],
  [[0, 1], true],
  [[0, undefined], true],
])('with a stock of %j it is available: %s', (stocks, expected) => {
  expect(isAvailable(stocks.map((stock) => variant('', [], stock)))).toBe(expected);
});

it('counts what lies in the basket of any variant', () => {
  const line = (id: string, quantity: number) => ({ quantity, variant: { id } }) as Line;
  const variants = ['a', 'b', 'c'].map((name) => variant('color_variant', [name]));
  expect(countInBasket(variants, [line('a', 2), line('x', 5), line('c', 1)])).toBe(3);
  expect(countInBasket(variants)).toBe(0);
});

it.each([
  [undefined, undefined, 1, 10],
  [undefined, 3, 1, 3],
  [2, 5, 1, 2],
  [3, 2, 1, 2],
  [undefined, 0, 2, 2],
])('with a limit of %s and a stock of %s, %s can become %s', (limit, stock, quantity, ceiling) => {
  const limited = { ...variant('', [], stock), quantityLimitPerCustomer: limit };
  expect(getMaxQuantity(limited, quantity)).toBe(ceiling);
});

it('starts with what she has, then with what there is', () => {
  const variants = [0, 4, 4].map((stock, index) => variant('color_variant', [String(index)], stock));
  expect(getInitialVariant(variants, ['2'])?.id).toBe('2');
  expect(getInitialVariant(variants, ['2', '0'])?.id).toBe('0');
  expect(getInitialVariant(variants, [])?.id).toBe('1');
  expect(getInitialVariant(variants.slice(0, 1), [])?.id).toBe('0');
  expect(getInitialVariant([], [])).toBeUndefined();
});

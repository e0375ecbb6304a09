/*
 * Tests how the functions of `./model` read the attributes and stock of variants and the lines of
 * a basket. The test data comes from `createVariant`, which uses the joined values as both id and
 * name, so an expected id can be traced to the values passed in.
 */
import type { Line } from '@mirvela/shop/src/basket/basket';
import {
  countInBasket,
  getColorOrSize,
  getColorsOrSizes,
  getInitialVariant,
  getMaxSelectableQuantity,
  getVariantTypeOfProduct,
  isAvailable,
  type ProductVariant,
} from './model';

/**
 * Without an attribute name, even an empty one, the variant has no attributes, and the values only
 * form its id and name. An omitted stock stays undefined, which the model treats as unknown.
 */
const createVariant = (
  attribute?: string,
  values: string[] = [],
  quantityInStock?: number,
): ProductVariant => ({
  id: values.join(),
  name: values.join(),
  quantityInStock,
  attributes: attribute ? [{ attribute: { name: attribute }, values: values.map((name) => ({ name })) }] : [],
});

// The markers are found anywhere in the name, but only in lower case. Colour is checked before
// size, so the name with both markers gives 'COLOR'.
it.each([
  ['color_variant', 'COLOR'],
  ['shoe size_variant (EU)', 'SIZE'],
  ['size_variant of color_variant', 'COLOR'],
  ['Color_Variant', 'NO_VARIANT'],
  [undefined, 'NO_VARIANT'],
])('if the first variant has the attribute "%s", the type of the product is %s', (attribute, type) => {
  // The second variant is a colour in each row, so the 'NO_VARIANT' rows would fail if the
  // function looked past the first one.
  expect(getVariantTypeOfProduct([createVariant(attribute), createVariant('color_variant')])).toBe(type);
});

it('a product without variants has no variant type and no values', () => {
  expect(getVariantTypeOfProduct([])).toBe('NO_VARIANT');
  expect(getVariantTypeOfProduct(null)).toBe('NO_VARIANT');
  expect(getColorsOrSizes(null)).toEqual([]);
  expect(getColorOrSize(undefined)).toBe('');
});

it('getColorsOrSizes returns the values of all variants in order, including duplicates', () => {
  const variants = [
    createVariant('color_variant', [' red ', 'blue']),
    createVariant(),
    createVariant('color_variant', ['red']),
  ];
  // The variant without attributes adds nothing to the list, not even an empty text.
  expect(getColorsOrSizes(variants)).toEqual(['red', 'blue', 'red']);
  expect(getColorOrSize(variants[0])).toBe('red');
});

it.each([
  [[], true],
  [[0, 0], false],
  [[0, 1], true],
  [[0, undefined], true],
])('isAvailable for variants with the stocks %j returns %s', (stocks, expected) => {
  // Only a stock of exactly 0 is sold out, so one undefined stock is enough to make the product
  // available.
  expect(isAvailable(stocks.map((stock) => createVariant('', [], stock)))).toBe(expected);
});

it('countInBasket adds up the quantities of all variants of the product', () => {
  const createLine = (id: string, quantity: number) => ({ quantity, variant: { id } }) as Line;
  const variants = ['a', 'b', 'c'].map((name) => createVariant('color_variant', [name]));
  // 2 + 1 = 3: the 5 units of 'x' belong to none of these variants.
  expect(countInBasket(variants, [createLine('a', 2), createLine('x', 5), createLine('c', 1)])).toBe(3);
  expect(countInBasket(variants)).toBe(0);
});

// The lower of limit and stock wins, and 10 is the result if both are unknown. In the last row, a
// stock of 0 allows no purchase, so the current quantity of 2 is returned.
it.each([
  [undefined, undefined, 1, 10],
  [undefined, 3, 1, 3],
  [2, 5, 1, 2],
  [3, 2, 1, 2],
  [undefined, 0, 2, 2],
])(
  'with a limit of %s, a stock of %s and %s in the basket, the highest quantity is %s',
  (limit, stock, quantity, maxQuantity) => {
    const limitedVariant = { ...createVariant('', [], stock), quantityLimitPerCustomer: limit };
    expect(getMaxSelectableQuantity(limitedVariant, quantity)).toBe(maxQuantity);
  },
);

it('the initial variant is one from the basket, otherwise one in stock, otherwise the first one', () => {
  const variants = [0, 4, 4].map((stock, index) => createVariant('color_variant', [String(index)], stock));
  expect(getInitialVariant(variants, ['2'])?.id).toBe('2');
  // The order of the variants decides, not that of the basket ids. A sold-out variant in the
  // basket also comes before one in stock.
  expect(getInitialVariant(variants, ['2', '0'])?.id).toBe('0');
  // With the stocks 0, 4 and 4, variant '0' is skipped and '1' is the first one in stock.
  expect(getInitialVariant(variants, [])?.id).toBe('1');
  expect(getInitialVariant(variants.slice(0, 1), [])?.id).toBe('0');
  expect(getInitialVariant([], [])).toBeUndefined();
});

/*
 * Checks `createInvoice` alone, with lines built from the real product list and no server. Each
 * case gives the lines, the shipping method, the expected rows in order and the amount to pay. For
 * the two colours, three pieces cost 300,000 at full price; less the discount of 45,000, that
 * leaves 255,000.
 */
import { toGlobalId } from './graphql/ids.ts';
import { createProducts, type Product } from './graphql/products.ts';
import { createInvoice } from './invoice.ts';

const findProduct = (number: number) =>
  createProducts().find(({ id }) => id === toGlobalId('Product', number)) as Product;
const polish = findProduct(12);
const cup = findProduct(14);
const line = (product = polish, variantIndex: number, quantity: number) => ({
  id: String(variantIndex),
  product,
  variant: product.variants[variantIndex],
  quantity,
});

test.each([
  ['an empty basket', [], undefined, [['قیمت کالاها', 0]], 0],
  [
    'two colours of a discounted product',
    [line(polish, 1, 2), line(polish, 2, 1)],
    undefined,
    [
      ['قیمت کالاها', 300_000],
      ['تخفیف کالاها', 45_000],
    ],
    255_000,
  ],
  [
    'a product with a shipping method',
    [line(cup, 0, 1)],
    { id: 1, price: 45_000, isActive: true, metadata: { title: 'پیک' } },
    [
      ['قیمت کالاها', 200_000],
      ['ارسال با پیک', 45_000],
    ],
    245_000,
  ],
])('creates the invoice of %s', (_case, lines, method, expectedItems, expectedAmount) => {
  // Separating the rows leaves just the three amounts, so `toEqual` also fails if the invoice
  // gains another field.
  const { items, ...amounts } = createInvoice(lines, method);
  expect(items.map(({ key, value }) => [key, value])).toEqual(expectedItems);
  expect(amounts).toEqual({
    payableAmount: expectedAmount,
    originalAmount: expectedAmount,
    discountAmount: 0,
  });
  // The labels must be unique, because the app uses them as React keys.
  expect(new Set(items[0]?.children?.map(({ key }) => key)).size).toBe(lines.length);
});

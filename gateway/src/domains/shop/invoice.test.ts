import { makeProducts } from './graphql/products.ts';
import { createInvoice } from './invoice.ts';

const [, polish, , cup] = makeProducts();
const line = (product = polish, place: number, quantity: number) => ({
  id: String(place),
  product,
  variant: product.variants[place],
  quantity,
});

test.each([
  ['nothing', [], undefined, [['قیمت کالاها', 0]], 0],
  [
    'two colours of one thing, with a discount',
    [line(polish, 1, 2), line(polish, 2, 1)],
    undefined,
    [
      ['قیمت کالاها', 300_000],
      ['تخفیف کالاها', 45_000],
    ],
    255_000,
  ],
  [
    'a way to send it',
    [line(cup, 0, 1)],
    { id: 1, price: 45_000, isActive: true, metadata: { title: 'پیک' } },
    [
      ['قیمت کالاها', 200_000],
      ['ارسال با پیک', 45_000],
    ],
    245_000,
  ],
])('an invoice of %s', (_case, lines, method, rows, amount) => {
  const { items, ...sums } = createInvoice(lines, method);
  expect(items.map(({ key, value }) => [key, value])).toEqual(rows);
  expect(sums).toEqual({ payableAmount: amount, originalAmount: amount, discountAmount: 0 });
  // Each is known by its label.
  expect(new Set(items[0]?.children?.map(({ key }) => key)).size).toBe(lines.length);
});

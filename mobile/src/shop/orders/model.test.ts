import { getPriceDetails } from '@mirvela/ui/src/values/getPriceDetails';
import { getDeliveryTime, getOrderCosts } from './model';

const taxed = (amount: number) => ({ net: { amount }, gross: { amount } });
const lines = [
  { quantity: 3, unitPrice: taxed(230_000), unitDiscount: { amount: 0 } },
  { quantity: 2, unitPrice: taxed(114_000), unitDiscount: { amount: 10_000 } },
];

test.each<[string, price: number | undefined, voucher: number, object | undefined]>([
  ['free', 0, 0, { isFree: true }],
  ['the price', 45_000, 0, { isFree: false, payablePrice: 45_000 }],
  [
    'less with a voucher',
    45_000,
    20_000,
    { payablePrice: 25_000, discount: { originalPrice: 45_000, percent: 44 } },
  ],
  ['never less than free', 45_000, 60_000, { isFree: true }],
  ['nothing while there is no price', undefined, 0, undefined],
])('a delivery costs %s, and the bill adds up', (_name, price, voucher, expected) => {
  const { goods, discount, delivery } = getOrderCosts({
    lines,
    shippingPrice: price === undefined ? undefined : taxed(price),
    discounts: [
      { reason: 'basket', amount: { amount: 30_000 } },
      { reason: 'shipment', amount: { amount: voucher } },
    ],
  });
  const shown = delivery && getPriceDetails({ ...delivery, showFree: true });
  if (expected) expect(shown).toMatchObject(expected);
  else expect(shown).toBeUndefined();
  expect({ goods, discount }).toEqual({ goods: 938_000, discount: 50_000 });
  // The prices that she was shown, less what her code was worth.
  expect(goods - discount).toBe(3 * 230_000 + 2 * 114_000 - 30_000);
});

const slot = { shipment_date: '2025-12-24', shipment_start_hour: '9', shipment_end_hour: '12' };

test.each([
  ['a day with its hours', slot, { dateTime: { day: '3 دی 1404', hours: '9 - 12' } }],
  ['the shop’s own words', { ...slot, arrival_description: 'تا شب' }, { text: 'تا شب' }],
  ['a day alone', { shipment_date: '2025-12-24' }, { dateTime: { day: '3 دی 1404' } }],
  ['nothing', {}, undefined],
])('an order comes on %s', (_name, metadata, expected) =>
  expect(getDeliveryTime(metadata, (start, end) => `${start} - ${end}`)).toEqual(expected),
);

import { priceOf } from '@mirvela/ui/src/values/priceOf';
import { arrivalOf, deliveryPriceOf } from './model';

test.each<[string, price: number | undefined, voucher: number | undefined, object | undefined]>([
  ['free', 0, undefined, { isFree: true }],
  ['the price', 45_000, undefined, { isFree: false, due: 45_000 }],
  [
    'less with a voucher',
    45_000,
    20_000,
    { isFree: false, due: 25_000, discount: { before: 45_000, percent: 44 } },
  ],
  ['never less than free', 45_000, 60_000, { isFree: true }],
  ['nothing while there is no price', undefined, undefined, undefined],
])('a delivery costs %s', (_name, price, voucher, expected) => {
  const taxed = (amount: number) => ({ net: { amount }, gross: { amount } });
  const discounts = [
    { reason: 'basket', amount: { amount: 30_000 } },
    ...(voucher ? [{ reason: 'shipment', amount: { amount: voucher } }] : []),
  ];
  const delivery = deliveryPriceOf({
    shippingPrice: price === undefined ? undefined : taxed(price),
    discounts,
  });
  const shown = delivery && priceOf({ ...delivery, showFree: true });
  if (expected) expect(shown).toMatchObject(expected);
  else expect(shown).toBeUndefined();
});

const slot = { shipment_date: '2025-12-24', shipment_start_hour: '9', shipment_end_hour: '12' };

test.each([
  ['a day with its hours', slot, { moment: { day: '3 دی 1404', hours: '9 - 12' } }],
  ['the shop’s own words', { ...slot, arrival_description: 'تا شب' }, { text: 'تا شب' }],
  ['a day alone', { shipment_date: '2025-12-24' }, { moment: { day: '3 دی 1404' } }],
  ['nothing', {}, undefined],
])('an order comes on %s', (_name, metadata, expected) =>
  expect(arrivalOf(metadata, (start, end) => `${start} - ${end}`)).toEqual(expected),
);

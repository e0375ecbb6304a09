/*
 * Checks the price split and the delivery time of an order with tables of cases. The price cases
 * change only the delivery price and its voucher, and expect the goods price and the other
 * discounts to stay the same. Results also pass through the display helpers, so the tests cover
 * what the user sees and not just the raw model.
 */
import { getPriceDetails } from '@mirvela/ui/src/values/getPriceDetails';
import { formatDeliverySlot, getDeliveryTime, getOrderCosts } from './model';

const toTaxedPrice = (amount: number) => ({ net: { amount }, gross: { amount } });
/**
 * The goods price is 3 × 230,000 + 2 × 114,000 + 2 × 10,000 = 938,000, because unit prices are
 * already reduced by the unit discount. The discount is 2 × 10,000 from the lines plus 30,000 from
 * the basket voucher, which makes 50,000.
 */
const lines = [
  { quantity: 3, unitPrice: toTaxedPrice(230_000), unitDiscount: { amount: 0 } },
  { quantity: 2, unitPrice: toTaxedPrice(114_000), unitDiscount: { amount: 10_000 } },
];

// In the reduced case, 20,000 of 45,000 is about 44.4 %, which is expected as 44.
test.each<[string, deliveryPriceBefore: number | undefined, deliveryVoucher: number, object | undefined]>([
  ['free if the shop charges nothing', 0, 0, { isFree: true }],
  ['the full price without a voucher', 45_000, 0, { isFree: false, payablePrice: 45_000 }],
  [
    'reduced by a voucher',
    45_000,
    20_000,
    { payablePrice: 25_000, discount: { originalPrice: 45_000, percent: 44 } },
  ],
  ['free if the voucher is worth more', 45_000, 60_000, { isFree: true }],
  ['missing if the shop has set no price', undefined, 0, undefined],
])(
  'the delivery price is %s, and the voucher for it changes no other price',
  (_name, deliveryPriceBefore, deliveryVoucher, expected) => {
    const { goodsPrice, discount, deliveryPrice } = getOrderCosts({
      lines,
      shippingPrice: deliveryPriceBefore === undefined ? undefined : toTaxedPrice(deliveryPriceBefore),
      discounts: [
        { reason: 'basket', amount: { amount: 30_000 } },
        { reason: 'shipment', amount: { amount: deliveryVoucher } },
      ],
    });
    const priceDetails = deliveryPrice && getPriceDetails({ ...deliveryPrice, showFree: true });
    // `toMatchObject` compares just the listed fields, so a case can leave out price details that
    // don't matter to it.
    if (expected) expect(priceDetails).toMatchObject(expected);
    else expect(priceDetails).toBeUndefined();
    expect({ goodsPrice, discount }).toEqual({ goodsPrice: 938_000, discount: 50_000 });
    // The discounted prices of all products, minus the voucher for the basket.
    expect(goodsPrice - discount).toBe(3 * 230_000 + 2 * 114_000 - 30_000);
  },
);

const DELIVERY_SLOT = { shipment_date: '2025-12-24', shipment_start_hour: '9', shipment_end_hour: '12' };

test.each([
  ['day and hours of the delivery slot', DELIVERY_SLOT, { date: '3 دی 1404', hours: '9 - 12' }],
  [
    'the text that the shop has written, instead of day and hours',
    { ...DELIVERY_SLOT, arrival_description: 'تا شب' },
    'تا شب',
  ],
  ['only the day if the hours are missing', { shipment_date: '2025-12-24' }, { date: '3 دی 1404' }],
  ['nothing if the metadata contains no day', {}, undefined],
])('the delivery time of an order is %s', (_name, metadata, expected) => {
  const time = getDeliveryTime(metadata);
  const formatHourRange = (start: string, end: string) => `${start} - ${end}`;
  // A missing delivery time has neither slot nor text, so this expression is undefined, as the
  // last case expects.
  expect(time?.slot ? formatDeliverySlot(time.slot, formatHourRange) : time?.text).toEqual(expected);
});

/*
 * Runs `getPriceDetails` on a table of amounts and compares the outcome as one short text: the
 * original price and percentage if there is a discount, then the price to pay or "free".
 */
import { formatNumber } from '@mirvela/core';
import { getPriceDetails, type PriceAmounts } from './getPriceDetails';

// 2,450,000 / 0.85 is 2,882,352.9, which is rounded to 2,882,353. A reduction from 1000 to 996 is
// 0.4 percent, rounds to 0 and isn't shown. A discount of 100 percent divides by zero, and the
// infinite result is dropped.
test.each<[PriceAmounts, string]>([
  [{ value: 120_000, discountedValue: 90_000 }, '120,000 25% 90,000'],
  [{ value: 80, discountPercent: 20 }, '100 20% 80'],
  [{ value: 2_450_000, discountPercent: 15 }, '2,882,353 15% 2,450,000'],
  [{ value: 1000, discountedValue: 996 }, '996'],
  [{ value: 80, discountPercent: 100 }, '80'],
  [{ value: 100, discountedValue: 120 }, '120'],
  [{ value: 0, discountedValue: 90 }, '90'],
  [{ value: 350, discountedValue: 0 }, '350'],
  [{ value: 80, discountedValue: 0, discountPercent: 20 }, '100 20% 80'],
  [{ value: 350, discountedValue: 0, showFree: true }, 'free'],
  [{ value: 0, showFree: true }, 'free'],
  [{ value: 0 }, '0'],
  [{ discountPercent: 20 }, ''],
  [{ value: null, showFree: true }, ''],
])('%j is shown as "%s"', (amounts, expected) => {
  const { isFree, payablePrice, discount } = getPriceDetails(amounts);
  const discountText = discount && `${formatNumber(discount.originalPrice)} ${discount.percent}% `;
  expect((discountText ?? '') + (isFree ? 'free' : formatNumber(payablePrice))).toBe(expected);
});

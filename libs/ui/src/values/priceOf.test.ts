/*
 * Feeds `priceOf` with a table of amounts and joins its result into one text, so that each row
 * also shows when the discount must be absent.
 */
import { formatNumber } from '@mirvela/core';
import { type Amounts, priceOf } from './priceOf';

// A `discountedValue` of 0 is skipped when choosing what is due, so 350 stays 350. The check for
// "free" does accept that 0, but only with `showFree`. In the row with 0 and 90, the earlier price
// isn't higher, so no discount appears.
test.each<[Amounts, string]>([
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
])('%j costs "%s"', (amounts, expected) => {
  const { isFree, due, discount } = priceOf(amounts);
  const before = discount && `${formatNumber(discount.before)} ${discount.percent}% `;
  expect((before ?? '') + (isFree ? 'free' : formatNumber(due))).toBe(expected);
});

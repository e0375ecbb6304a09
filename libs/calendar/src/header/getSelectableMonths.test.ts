/*
 * Checks both ends of a date range: one day in range makes its whole month selectable, and a month
 * beyond an end moves to that end's month.
 */
import { Date } from '@mirvela/date';
import { getSelectableMonths } from './getSelectableMonths';

const createJalaliDate = (text: string) => Date(text, { jalali: true });
const MONTHS = Array.from({ length: 12 }, (_, monthIndex) => monthIndex);

test('selecting a year moves a month outside the range to the nearest selectable month of that year', () => {
  const selectableMonths = getSelectableMonths(
    [createJalaliDate('1403-07-10'), createJalaliDate('1405-06-10')],
    false,
  );
  expect(selectableMonths.years).toEqual([1403, 1404, 1405]);
  expect(selectableMonths.getNearestMonthInYear(1403, 0)).toEqual({ year: 1403, monthIndex: 6 });
  expect(selectableMonths.getNearestMonthInYear(1405, 11)).toEqual({ year: 1405, monthIndex: 5 });
  // 1404 lies between the end years, so even its last month stays unchanged.
  expect(selectableMonths.getNearestMonthInYear(1404, 11)).toEqual({ year: 1404, monthIndex: 11 });
});

test('only months that overlap the range can be selected', () => {
  const selectableMonths = getSelectableMonths(
    [createJalaliDate('1404-03-31'), createJalaliDate('1404-05-01')],
    false,
  );
  // Months 2 and 4 each have a single day in the range.
  expect(MONTHS.filter((monthIndex) => selectableMonths.isInRange({ year: 1404, monthIndex }))).toEqual([
    2, 3, 4,
  ]);
  // These dates are ten days apart but span two Gregorian years. In the Jalali calendar, both fall
  // in 1404.
  expect(getSelectableMonths([Date('2025-12-22'), Date('2026-01-01')], true).years).toEqual([2025, 2026]);
});

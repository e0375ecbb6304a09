import { Date } from '@mirvela/date';
import { getSelectableMonths } from './getSelectableMonths';

const day = (text: string) => Date(text, { jalali: true });
const MONTHS = Array.from({ length: 12 }, (_, monthIndex) => monthIndex);

test('a month outside the range gives way to the nearest of its year', () => {
  const reach = getSelectableMonths([day('1403-07-10'), day('1405-06-10')], false);
  expect(reach.years).toEqual([1403, 1404, 1405]);
  expect(reach.clampToYear(1403, 0)).toEqual({ year: 1403, monthIndex: 6 });
  expect(reach.clampToYear(1405, 11)).toEqual({ year: 1405, monthIndex: 5 });
  expect(reach.clampToYear(1404, 11)).toEqual({ year: 1404, monthIndex: 11 });
});

test('within one year only the months between the ends are open', () => {
  const reach = getSelectableMonths([day('1404-03-31'), day('1404-05-01')], false);
  expect(MONTHS.filter((monthIndex) => reach.has({ year: 1404, monthIndex }))).toEqual([2, 3, 4]);
  expect(getSelectableMonths([Date('2025-12-22'), Date('2026-01-01')], true).years).toEqual([2025, 2026]);
});

import { type DateRange, getMonthOfDate, type Month } from '../months';

const toTotalMonths = ({ year, monthIndex }: Month) => year * 12 + monthIndex;

export function getSelectableMonths(range: DateRange, isGregorian: boolean) {
  const [first, last] = [getMonthOfDate(range[0], isGregorian), getMonthOfDate(range[1], isGregorian)];
  const has = (month: Month) =>
    toTotalMonths(month) >= toTotalMonths(first) && toTotalMonths(month) <= toTotalMonths(last);
  return {
    years: Array.from({ length: last.year - first.year + 1 }, (_, index) => first.year + index),
    has,
    /** Returns the same month in another year. If it is outside the range, returns the nearest month of that year. */
    clampToYear(year: number, monthIndex: number): Month {
      if (has({ year, monthIndex })) return { year, monthIndex };
      if (year === first.year) return first;
      return year === last.year ? last : { year, monthIndex: 0 };
    },
  };
}

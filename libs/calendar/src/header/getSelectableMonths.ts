import { type DateRange, type Month, monthOf } from '../months';

const count = ({ year, monthIndex }: Month) => year * 12 + monthIndex;

/** The first and the last month of a range, and what may be chosen between them. */
export function getSelectableMonths(range: DateRange, isGregorian: boolean) {
  const [first, last] = [monthOf(range[0], isGregorian), monthOf(range[1], isGregorian)];
  const has = (month: Month) => count(month) >= count(first) && count(month) <= count(last);
  return {
    years: Array.from({ length: last.year - first.year + 1 }, (_, index) => first.year + index),
    has,
    /** Keeps the month in another year if it can be reached there. */
    clampToYear(year: number, monthIndex: number): Month {
      if (has({ year, monthIndex })) return { year, monthIndex };
      if (year === first.year) return first;
      return year === last.year ? last : { year, monthIndex: 0 };
    },
  };
}

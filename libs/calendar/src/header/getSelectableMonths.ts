import { type DateRange, getMonthOfDate, type Month } from '../months';

const toTotalMonths = ({ year, monthIndex }: Month) => year * 12 + monthIndex;

export function getSelectableMonths(range: DateRange, isGregorian: boolean) {
  const [firstMonth, lastMonth] = [
    getMonthOfDate(range[0], isGregorian),
    getMonthOfDate(range[1], isGregorian),
  ];
  const isInRange = (month: Month) =>
    toTotalMonths(month) >= toTotalMonths(firstMonth) && toTotalMonths(month) <= toTotalMonths(lastMonth);
  return {
    years: Array.from(
      { length: lastMonth.year - firstMonth.year + 1 },
      (_, index) => firstMonth.year + index,
    ),
    isInRange,
    /** Returns the same month in another year. If it is outside the range, returns the nearest month of that year. */
    getNearestMonthInYear(year: number, monthIndex: number): Month {
      if (isInRange({ year, monthIndex })) return { year, monthIndex };
      if (year === firstMonth.year) return firstMonth;
      return year === lastMonth.year ? lastMonth : { year, monthIndex: 0 };
    },
  };
}

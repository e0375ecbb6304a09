import { Date as CalendarDate, toIsoDate, useToday } from '@mirvela/date';
import { type CalendarId, type DateRange, getCalendarId, getMonthOfDate, isSameMonth } from '../months';
import { type AdjacentDaysMode, createCells, getMonthDates, getWeekDayIndex, splitIntoWeeks } from './cells';

type Options = {
  /** Years below 1600 belong to the Jalali (Persian) calendar, unless `type` is "gregory". */
  year: number;
  monthIndex: number;
  /**
   * "gregory" always selects the Gregorian calendar. Otherwise the year decides: 1400 is a Jalali year, 2021 a
   * Gregorian one.
   */
  type?: CalendarId;
  /** Whether the cells before and after the month are empty or show days of the adjacent months. */
  fillMode?: AdjacentDaysMode;
  selectedDays?: CalendarDate[];
  /** The months that the user can select. */
  range?: DateRange;
};

export function useCalendar({
  year,
  monthIndex,
  type: calendarId,
  fillMode = 'spacer',
  selectedDays,
  range: selectableRange,
}: Options) {
  const isGregorian = calendarId === 'gregory' || !CalendarDate().year(year).isJalali();
  const isFirstMonth = Boolean(
    selectableRange && isSameMonth({ year, monthIndex }, getMonthOfDate(selectableRange[0], isGregorian)),
  );
  const isLastMonth = Boolean(
    selectableRange && isSameMonth({ year, monthIndex }, getMonthOfDate(selectableRange[1], isGregorian)),
  );
  const days = getMonthDates({ year, monthIndex }, isGregorian);
  const startIndex = days[0] ? getWeekDayIndex(days[0], isGregorian) : 0;
  const calendarDays = createCells({ year, monthIndex }, days, startIndex, isGregorian, {
    fillMode,
    isFirstMonth,
    isLastMonth,
  });
  return {
    isGregorian,
    calendarId: getCalendarId(isGregorian),
    days,
    calendarDays,
    weeks: splitIntoWeeks(calendarDays),
    startIndex,
    selectedSet: new Set(selectedDays?.map(toIsoDate)),
    todayKey: useToday(),
  };
}

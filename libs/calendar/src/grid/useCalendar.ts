import { Date as CalendarDate, toIsoDate, useToday } from '@mirvela/date';
import { type CalendarId, type DateRange, getCalendarId, getMonthOfDate, isSameMonth } from '../months';
import { createCells, type FillMode, getMonthDates, getWeekDayIndex, splitIntoWeeks } from './cells';

type Options = {
  /** Years below 1600 belong to the Jalali (Persian) calendar, unless `type` is "gregory". */
  year: number;
  monthIndex: number;
  /** Selects the calendar. If it isn't "gregory", the year decides: 1400 is a Jalali year, 2021 a Gregorian one. */
  type?: CalendarId;
  /** Whether the cells before and after the month are empty or show days of the adjacent months. */
  fillMode?: FillMode;
  selectedDays?: CalendarDate[];
  range?: DateRange;
};

export function useCalendar({
  year,
  monthIndex,
  type: calendarId,
  fillMode = 'spacer',
  selectedDays,
  range,
}: Options) {
  const isGregorian = calendarId === 'gregory' || !CalendarDate().year(year).isJalali();
  const isFirstMonth = Boolean(
    range && isSameMonth({ year, monthIndex }, getMonthOfDate(range[0], isGregorian)),
  );
  const isLastMonth = Boolean(
    range && isSameMonth({ year, monthIndex }, getMonthOfDate(range[1], isGregorian)),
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

import { Date, toIsoDate, useToday } from '@mirvela/date';
import { type CalendarId, calendarOf, type DateRange, isSameMonth, monthOf } from '../months';
import { cellsOf, daysOf, type FillMode, getWeekDayIndex, weeksOf } from './cells';

type Options = {
  /** In the chosen calendar. */
  year: number;
  monthIndex: number;
  /** "gregory", or as the year number says. */
  type?: CalendarId;
  fillMode?: FillMode;
  selectedDays?: Date[];
  range?: DateRange;
};

/** The cells of a month's grid. */
export function useCalendar({ year, monthIndex, type, fillMode = 'spacer', selectedDays, range }: Options) {
  const isGregorian = type === 'gregory' || !Date().year(year).isJalali();
  const isFirst = Boolean(range && isSameMonth({ year, monthIndex }, monthOf(range[0], isGregorian)));
  const isLast = Boolean(range && isSameMonth({ year, monthIndex }, monthOf(range[1], isGregorian)));
  const days = daysOf({ year, monthIndex }, isGregorian);
  const startIndex = days[0] ? getWeekDayIndex(days[0], isGregorian) : 0;
  const calendarDays = cellsOf({ year, monthIndex }, days, startIndex, isGregorian, {
    fillMode,
    isFirst,
    isLast,
  });
  return {
    isGregorian,
    calendarId: calendarOf(isGregorian),
    days,
    calendarDays,
    weeks: weeksOf(calendarDays),
    startIndex,
    selectedSet: new Set(selectedDays?.map(toIsoDate)),
    todayKey: useToday(),
  };
}

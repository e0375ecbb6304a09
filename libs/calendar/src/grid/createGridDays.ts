import { type CycleDaysByDate, CyclePhase } from '@mirvela/data/src/cycle/types';
import { Date, toIsoDate } from '@mirvela/date';
import type { MonthCell, MonthOfDay } from './cells';
import { type CalendarMode, DIMENSIONS } from './dimensions';

/** Contains no selected state, because selecting one day would otherwise change the data of the whole month. */
export type GridDay = {
  row: number;
  /** 0 is the leftmost column, also in the Jalali calendar, whose weeks start at the right. */
  col: number;
  /** `x` and `y` are the top left corner of the day in the grid, in pixels. */
  x: number;
  y: number;
  date: Date | null;
  /** The Gregorian date as "YYYY-MM-DD", also for a day of the Jalali calendar. */
  iso?: string;
  /** The date as "YYYYMMDD". In responses of the server, this is the key of the day's data. */
  api?: string;
  dayNumber?: number;
  dayPlace?: MonthOfDay;
  /** The phase of the cycle. Only one of the phases is the period. */
  periodType?: CyclePhase;
  isToday: boolean;
  isFuture: boolean;
  isSelectable: boolean;
  /** True if the user has recorded spotting, which is light bleeding. */
  isSpotting: boolean;
  hasSymptoms: boolean;
  /** True for a period day of an earlier cycle. */
  isPastPeriod: boolean;
};

const EMPTY_DAY = {
  date: null,
  isToday: false,
  isFuture: false,
  isSelectable: false,
  isSpotting: false,
  hasSymptoms: false,
  isPastPeriod: false,
};

/** In "period" mode, only future days without a predicted phase are disabled. `isSelectable` is ignored there. */
export const isDayDisabled = ({ isFuture, isSelectable, periodType }: GridDay, mode: CalendarMode) =>
  mode === 'period' ? isFuture && periodType === CyclePhase.Regular : !isSelectable;

type GridOptions = {
  isGregorian: boolean;
  columnWidth: number;
  rowHeight: number;
  /** The ISO date of today. */
  todayKey: string;
  selectableCheck?: (date: Date) => boolean;
  days?: CycleDaysByDate;
  lastPeriodStart?: string;
};

export function createGridDays(
  weeks: MonthCell[][],
  { isGregorian, columnWidth, rowHeight, todayKey, selectableCheck, days, lastPeriodStart }: GridOptions,
): GridDay[] {
  const marginLeft = Math.max(0, (columnWidth - DIMENSIONS.NUMBER_CONTAINER.WIDTH) / 2);
  // Empty if no period is recorded. Every date is later than an empty string, so `isPastPeriod` is then always false.
  const currentPeriodStart = lastPeriodStart ? toIsoDate(Date(lastPeriodStart)) : '';

  const createGridDay = (cell: MonthCell, row: number, weekDayIndex: number): GridDay => {
    const col = isGregorian ? weekDayIndex : 6 - weekDayIndex;
    const position = { row, col, x: col * columnWidth + marginLeft, y: row * rowHeight };
    if (!cell) return { ...EMPTY_DAY, ...position };
    const { date, dayPlace } = cell;
    const isoDate = toIsoDate(date);
    const serverKey = isoDate.replaceAll('-', '');
    const day = days?.[serverKey];
    return {
      ...position,
      date,
      dayPlace,
      iso: isoDate,
      api: serverKey,
      dayNumber: date.date(),
      periodType: day?.type,
      isToday: isoDate === todayKey,
      isFuture: isoDate > todayKey,
      isSelectable: selectableCheck?.(date) ?? false,
      isSpotting: day?.isSpotting ?? false,
      hasSymptoms: Object.keys(day?.symptoms ?? {}).length > 0,
      isPastPeriod: day?.type === CyclePhase.Period && isoDate < currentPeriodStart,
    };
  };
  return weeks.flatMap((week, row) =>
    week.map((cell, weekDayIndex) => createGridDay(cell, row, weekDayIndex)),
  );
}

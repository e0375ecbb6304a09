import { CyclePhase, type DayMap } from '@mirvela/data/src/cycle/types';
import { Date, toIsoDate } from '@mirvela/date';
import type { Cell, DayPlace } from './cells';
import { type CalendarMode, DIMENSIONS } from './dimensions';

/** All that a cell's drawing and a tap on it need to know, but for the selection. */
export type GridDay = {
  row: number;
  /** From the left of the screen. */
  col: number;
  /** The corner of its box, which is as wide as a day's circle. */
  x: number;
  y: number;
  date: Date | null;
  /** Its Gregorian date: the same day in both calendars. */
  iso?: string;
  /** Its key in the home payload's day maps. */
  api?: string;
  dayNumber?: number;
  dayPlace?: DayPlace;
  periodType?: CyclePhase;
  isToday: boolean;
  isFuture: boolean;
  isSelectable: boolean;
  isSpotting: boolean;
  hasSymptoms: boolean;
  /** Bleeding of a cycle before the current one. */
  isPastPeriod: boolean;
};

const BLANK = {
  date: null,
  isToday: false,
  isFuture: false,
  isSelectable: false,
  isSpotting: false,
  hasSymptoms: false,
  isPastPeriod: false,
};

/** Whether a tap on the day leads nowhere. To read, only a plain day to come is refused; no one is asked. */
export const isDayDisabled = ({ isFuture, isSelectable, periodType }: GridDay, mode: CalendarMode) =>
  mode === 'period' ? isFuture && periodType === CyclePhase.Regular : !isSelectable;

type Facts = {
  isGregorian: boolean;
  columnWidth: number;
  rowHeight: number;
  todayKey: string;
  selectableCheck?: (date: Date) => boolean;
  days?: DayMap;
  lastPeriodStart?: string;
};

export function gridDays(
  weeks: Cell[][],
  { isGregorian, columnWidth, rowHeight, todayKey, selectableCheck, days, lastPeriodStart }: Facts,
): GridDay[] {
  const offset = Math.max(0, (columnWidth - DIMENSIONS.NUMBER_CONTAINER.WIDTH) / 2);
  // Without one no day is in the past of it.
  const currentPeriod = lastPeriodStart ? toIsoDate(Date(lastPeriodStart)) : '';

  const recordOf = (cell: Cell, row: number, place: number): GridDay => {
    const col = isGregorian ? place : 6 - place;
    const box = { row, col, x: col * columnWidth + offset, y: row * rowHeight };
    if (!cell) return { ...BLANK, ...box };
    const { date, dayPlace } = cell;
    const iso = toIsoDate(date);
    const api = iso.replaceAll('-', '');
    const day = days?.[api];
    return {
      ...box,
      date,
      dayPlace,
      iso,
      api,
      dayNumber: date.date(),
      periodType: day?.type,
      isToday: iso === todayKey,
      isFuture: iso > todayKey,
      isSelectable: selectableCheck?.(date) ?? false,
      isSpotting: day?.isSpotting ?? false,
      hasSymptoms: Object.keys(day?.symptoms ?? {}).length > 0,
      isPastPeriod: day?.type === CyclePhase.Period && iso < currentPeriod,
    };
  };
  return weeks.flatMap((week, row) => week.map((cell, place) => recordOf(cell, row, place)));
}

import { CycleType } from '@mirvela/data/src/cycle/enums';
import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { Date } from '@mirvela/date';

/** A range in the days of its cycle, or an empty record when the cycle has none of its kind. */
export type CycleRange =
  | {
      startDay: number;
      /** How many days it lasts; it is not the last of them. */
      endDay: number;
      cycleKey: CycleType;
    }
  | { startDay?: never; endDay?: never; cycleKey?: never };

/** What the dial colours, from the last range to the first, so that the period comes to lie on top. */
export function generateCycleRange({ cycle }: { cycle?: Partial<LastCycle> }): CycleRange[] {
  return Object.values(CycleType)
    .map((cycleKey): CycleRange => {
      const range = cycle?.[cycleKey];
      if (!range) return {};
      const start = Date(cycle.cycleEnd).subtract((cycle.cycleLength ?? Number.NaN) - 1, 'day');
      return {
        startDay: Math.round(Date(range.start).diff(start, 'day', true) + 1),
        endDay: Math.round(Date(range.end).diff(range.start, 'day', true) + 1),
        cycleKey,
      };
    })
    .reverse();
}

/** How many days late a day is, counted from the start of the period. Up to the expected end it isn't above 0. */
export function getNthExtended(cycle: Partial<LastCycle> | undefined, daysAfterPeriod: number): number {
  if (!cycle?.extension?.start) return 0;
  return Date(cycle.period?.start).add(daysAfterPeriod, 'day').diff(cycle.extension.start, 'day');
}

/** The next period is less than six days away, or late. */
export const isNearPeriod = (cycleEnd?: string) => Date(cycleEnd).add(1, 'day').diff(Date(), 'day') < 6;

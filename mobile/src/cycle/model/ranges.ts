import { CycleType } from '@mirvela/data/src/cycle/enums';
import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { Date } from '@mirvela/date';

/** A phase of the cycle, as day numbers. It is an empty object if the cycle doesn't have this phase. */
export type CycleRange =
  | {
      startDay: number;
      /** Despite its name, this is the number of days in the range, not the last day. */
      endDay: number;
      cycleKey: CycleType;
    }
  | { startDay?: never; endDay?: never; cycleKey?: never };

/** Returns the phases to colour on the dial. The period comes last, so that it is drawn on top of the other phases. */
export function generateCycleRange({ cycle }: { cycle?: Partial<LastCycle> }): CycleRange[] {
  return Object.values(CycleType)
    .map((cycleKey): CycleRange => {
      const range = cycle?.[cycleKey];
      if (!range) return {};
      const cycleStart = Date(cycle.cycleEnd).subtract((cycle.cycleLength ?? Number.NaN) - 1, 'day');
      return {
        startDay: Math.round(Date(range.start).diff(cycleStart, 'day', true) + 1),
        endDay: Math.round(Date(range.end).diff(range.start, 'day', true) + 1),
        cycleKey,
      };
    })
    .reverse();
}

/**
 * Returns how many days late the next period is on a day of the cycle. The result is 0 or negative if it isn't late.
 * `daysAfterPeriod` counts from the first day of the period, which is 0.
 */
export function getNthExtended(cycle: Partial<LastCycle> | undefined, daysAfterPeriod: number): number {
  if (!cycle?.extension?.start) return 0;
  return Date(cycle.period?.start).add(daysAfterPeriod, 'day').diff(cycle.extension.start, 'day');
}

/** True if the next period starts in less than 6 days or is late. The dial then offers to log a new period. */
export const isNearPeriod = (cycleEnd?: string) => Date(cycleEnd).add(1, 'day').diff(Date(), 'day') < 6;

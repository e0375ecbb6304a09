import { CycleType } from '@mirvela/data/src/cycle/enums';
import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { Date } from '@mirvela/date';

/** The days of one phase in a cycle. It is an empty object if the cycle doesn't have this phase. */
export type CycleRange =
  | {
      /** The first day of the phase. Day 1 is the first day of the cycle. */
      startDay: number;
      /** The number of days in the phase, not its last day. */
      endDay: number;
      /** The phase, for example ovulation. */
      cycleKey: CycleType;
    }
  | { startDay?: never; endDay?: never; cycleKey?: never };

/** Returns the days of each phase of a cycle. The period comes last, so that the dial draws it on top of the others. */
export function generateCycleRange({ cycle }: { cycle?: Partial<LastCycle> }): CycleRange[] {
  return Object.values(CycleType)
    .map((phase): CycleRange => {
      const range = cycle?.[phase];
      if (!range) return {};
      const cycleStart = Date(cycle.cycleEnd).subtract((cycle.cycleLength ?? Number.NaN) - 1, 'day');
      return {
        startDay: Math.round(Date(range.start).diff(cycleStart, 'day', true) + 1),
        endDay: Math.round(Date(range.end).diff(range.start, 'day', true) + 1),
        cycleKey: phase,
      };
    })
    .reverse();
}

/**
 * Returns how many days late the next period is on a day of the cycle. The result is 0 or negative if it isn't late.
 * `daysSincePeriodStart` identifies the day: it is 0 on the first day of the period.
 */
export function getNthExtended(cycle: Partial<LastCycle> | undefined, daysSincePeriodStart: number): number {
  const { period, extension: lateDays } = cycle ?? {};
  if (!lateDays?.start) return 0;
  return Date(period?.start).add(daysSincePeriodStart, 'day').diff(lateDays.start, 'day');
}

/** True if the next period starts in less than 6 days or is late. The dial then offers to log a new period. */
export const isNearPeriod = (cycleEnd?: string) => Date(cycleEnd).add(1, 'day').diff(Date(), 'day') < 6;

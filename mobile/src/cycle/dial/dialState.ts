import type { HomeData, LastCycle } from '@mirvela/data/src/cycle/types';
import { Date } from '@mirvela/date';

export type CycleState = {
  dayCount: number;
  /** How many of the days are after the expected end of the cycle. */
  daysLate: number;
  /** The number of today in the cycle, starting at 1. */
  todayDayNumber: number;
  /** False if the cycle ended before today. */
  includesToday: boolean;
  /** Changes with the cycle and the date. The dial then selects today again. */
  resetKey: string;
};

export type DialState =
  | { mode: 'pregnant' | 'empty' }
  /** The last period was logged so long ago that predictions are no longer reliable. */
  | { mode: 'stale'; daysLate: number }
  | ({ mode: 'cycle' } & CycleState);

const DEFAULT_STALE_THRESHOLD_DAYS = 100;

/** Returns the fields that change the dial. `dates` isn't one of them: it also changes when the user logs a symptom. */
const getDialFields = ({
  cycleEnd,
  cycleLength,
  cycleNumber,
  extension,
  ovulation,
  period,
  pms,
  unusual,
}: Partial<LastCycle>) => [cycleEnd, cycleLength, cycleNumber, extension, ovulation, period, pms, unusual];

export function getDialState(homepage: HomeData['homepage'] | undefined, today: string): DialState {
  const { lastCycle, pregnant, cycleStatus, staleCycleThresholdDays } = homepage ?? {};
  if (pregnant) return { mode: 'pregnant' };
  if (!lastCycle || !Object.keys(lastCycle).length) return { mode: 'empty' };
  const daysLate = cycleStatus?.extendedCycle?.days ?? 0;
  if (daysLate >= (staleCycleThresholdDays ?? DEFAULT_STALE_THRESHOLD_DAYS))
    return { mode: 'stale', daysLate };
  const dayCount = lastCycle.cycleLength ?? 0;
  const todayDayNumber = Math.max(0, Date(today).diff(lastCycle.period?.start ?? today, 'day')) + 1;
  const resetKey = JSON.stringify([todayDayNumber, ...getDialFields(lastCycle)]);
  return {
    mode: 'cycle',
    dayCount,
    daysLate,
    todayDayNumber,
    includesToday: todayDayNumber <= dayCount,
    resetKey,
  };
}

import type { HomeData, LastCycle } from '@mirvela/data/src/cycle/types';
import { Date } from '@mirvela/date';

export type CycleState = {
  dayCount: number;
  /** How many of the days are after the expected end of the cycle. */
  daysLate: number;
  /** Which day of the cycle today is. The first day is 1. */
  currentCycleDay: number;
  /** False if the cycle ended before today. */
  includesToday: boolean;
  /** When this text changes, the dial selects today again. It depends on the cycle and the date. */
  selectionResetKey: string;
};

export type DialState =
  | { mode: 'pregnant' | 'noCycle' }
  /** The last period was logged so long ago that predictions are no longer reliable. */
  | { mode: 'predictionsUnreliable'; daysLate: number }
  | ({ mode: 'cycle' } & CycleState);

/** If the period is this many days late, predictions are no longer reliable. The server can set another limit. */
const DEFAULT_DAYS_LATE_LIMIT = 100;

/** Returns the fields that change the dial. `dates` isn't one of them: it also changes when the user logs a symptom. */
const getDialFields = ({
  cycleEnd,
  cycleLength,
  cycleNumber,
  extension: lateDays,
  ovulation,
  period,
  pms,
  unusual,
}: Partial<LastCycle>) => [cycleEnd, cycleLength, cycleNumber, lateDays, ovulation, period, pms, unusual];

export function getDialState(homepage: HomeData['homepage'] | undefined, today: string): DialState {
  const { lastCycle, pregnant, cycleStatus, staleCycleThresholdDays } = homepage ?? {};
  if (pregnant) return { mode: 'pregnant' };
  if (!lastCycle || !Object.keys(lastCycle).length) return { mode: 'noCycle' };
  const daysLate = cycleStatus?.extendedCycle?.days ?? 0;
  if (daysLate >= (staleCycleThresholdDays ?? DEFAULT_DAYS_LATE_LIMIT))
    return { mode: 'predictionsUnreliable', daysLate };
  const dayCount = lastCycle.cycleLength ?? 0;
  const currentCycleDay = Math.max(0, Date(today).diff(lastCycle.period?.start ?? today, 'day')) + 1;
  const selectionResetKey = JSON.stringify([currentCycleDay, ...getDialFields(lastCycle)]);
  return {
    mode: 'cycle',
    dayCount,
    daysLate,
    currentCycleDay,
    includesToday: currentCycleDay <= dayCount,
    selectionResetKey,
  };
}

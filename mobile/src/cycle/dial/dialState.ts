import type { HomeData, LastCycle } from '@mirvela/data/src/cycle/types';
import { Date } from '@mirvela/date';

export type CycleState = {
  days: number;
  /** How many of them the cycle is late. */
  daysLate: number;
  /** Today's number among them. */
  today: number;
  /** Whether the cycle reaches today. */
  isCurrent: boolean;
  /** Another text means another cycle or another day: the dial goes back to today. */
  version: string;
};

export type DialState =
  | { mode: 'pregnant' | 'empty' }
  /** Nothing was logged for so long that the cycle tells nothing any more. */
  | { mode: 'stale'; daysLate: number }
  | ({ mode: 'cycle' } & CycleState);

const DEFAULT_THRESHOLD = 100;

/** All that shapes the cycle, but for what she logs on its days. */
const shapeOf = ({
  cycleEnd,
  cycleLength,
  cycleNumber,
  extension,
  ovulation,
  period,
  pms,
  unusual,
}: Partial<LastCycle>) => [cycleEnd, cycleLength, cycleNumber, extension, ovulation, period, pms, unusual];

/** What the dial shows on a day. */
export function getDialState(homepage: HomeData['homepage'] | undefined, day: string): DialState {
  const { lastCycle, pregnant, cycleStatus, staleCycleThresholdDays } = homepage ?? {};
  if (pregnant) return { mode: 'pregnant' };
  if (!lastCycle || !Object.keys(lastCycle).length) return { mode: 'empty' };
  const daysLate = cycleStatus?.extendedCycle?.days ?? 0;
  if (daysLate >= (staleCycleThresholdDays ?? DEFAULT_THRESHOLD)) return { mode: 'stale', daysLate };
  const days = lastCycle.cycleLength ?? 0;
  const today = Math.max(0, Date(day).diff(lastCycle.period?.start ?? day, 'day')) + 1;
  const version = JSON.stringify([today, ...shapeOf(lastCycle)]);
  return { mode: 'cycle', days, daysLate, today, isCurrent: today <= days, version };
}

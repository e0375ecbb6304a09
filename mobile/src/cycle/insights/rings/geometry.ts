import { CyclePhase } from '@mirvela/data/src/cycle/types';
import type { Tokens } from '@mirvela/ui/src/theme/tokens';
import type { PhaseRun } from '../../model/history';

/** The ring is open at the top. In degrees clockwise from 12 o'clock. */
const START = 17;
const SWEEP = 360 - 2 * START;
/** At most this much of the ring lifts, for a long phase. */
const LIFTED = 0.26 * SWEEP;

export const phaseColors = ({ CYCLE, DEACTIVE }: Tokens): Record<CyclePhase, string> => ({
  [CyclePhase.Period]: CYCLE.PERIOD.REGULAR,
  [CyclePhase.Ovulation]: CYCLE.OVULATION.REGULAR,
  [CyclePhase.PMS]: CYCLE.PMS.REGULAR,
  [CyclePhase.Regular]: DEACTIVE.LIGHT,
});

export type RingDays = { cycleLength: number; periodLength?: number; runs?: PhaseRun[] };

/** A stretch of the ring, from one angle to another. */
export type Arc = { from: number; to: number };

/** Where so many days of a cycle lie on its ring. */
export const getAngleAfterDays = (days: number, cycleLength: number) =>
  START + (days / Math.max(cycleLength, 1)) * SWEEP;

export const TRACK: Arc = { from: START, to: START + SWEEP };

function runsOf({ cycleLength, periodLength = 0, runs }: RingDays): PhaseRun[] {
  if (runs?.length) return runs;
  const days = Math.max(cycleLength, 1);
  return [
    { phase: CyclePhase.Period, length: Math.min(periodLength, days) },
    { phase: CyclePhase.Regular, length: Math.max(days - periodLength, 0) },
  ].filter(({ length }) => length > 0);
}

/** The phases of a cycle on its ring, in the order of its days. */
export function segmentsOf(days: RingDays): (PhaseRun & Arc)[] {
  let passed = 0;
  return runsOf(days).map((run) => {
    const from = getAngleAfterDays(passed, days.cycleLength);
    passed += run.length;
    return { ...run, from, to: getAngleAfterDays(passed, days.cycleLength) };
  });
}

/** The least that a phase lifts from the ring, in points. */
export const EXPLODED_PHASE_DISTANCE = 22;

/** Long phases lift further: beyond a fifth of the cycle, up to 35 per cent. */
export function getExplodedPhaseDistance(phaseLength: number, cycleLength: number) {
  const share = phaseLength / Math.max(cycleLength, 1);
  return EXPLODED_PHASE_DISTANCE + 8 * Math.min(1, Math.max(0, (share - 0.2) / 0.15));
}

/** The part of a phase that lifts: its middle. */
export function getLiftedPart({ from, to }: Arc): Arc {
  const half = Math.min(to - from, LIFTED) / 2;
  const middle = (from + to) / 2;
  return { from: middle - half, to: middle + half };
}

/** From the middle of a ring outward, as a share of the way on each axis. */
export function getUnitVector(degrees: number): { x: number; y: number } {
  const turn = (degrees * Math.PI) / 180;
  return { x: Math.sin(turn), y: -Math.cos(turn) };
}

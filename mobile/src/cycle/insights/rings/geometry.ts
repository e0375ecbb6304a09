import { CyclePhase } from '@mirvela/data/src/cycle/types';
import type { ThemeTokens } from '@mirvela/ui/src/theme/tokens';
import type { PhaseRun as PhaseSection } from '../../model/history';

/** The ring has a gap at the top. All angles are in degrees, clockwise from 12 o'clock. */
const START_ANGLE = 17;
const RING_ANGLE = 360 - 2 * START_ANGLE;
/** If a phase is longer than this, only its middle part moves out of the ring. */
const MAX_MOVED_OUT_ANGLE = 0.26 * RING_ANGLE;

export const getPhaseColors = ({ CYCLE, DEACTIVE }: ThemeTokens): Record<CyclePhase, string> => ({
  [CyclePhase.Period]: CYCLE.PERIOD.REGULAR,
  [CyclePhase.Ovulation]: CYCLE.OVULATION.REGULAR,
  [CyclePhase.PMS]: CYCLE.PMS.REGULAR,
  [CyclePhase.Regular]: DEACTIVE.LIGHT,
});

/**
 * `runs` lists the phases in order, with their lengths. Without it, the ring shows only the period and the remaining
 * days.
 */
export type CycleLengths = { cycleLength: number; periodLength?: number; runs?: PhaseSection[] };

/** `from` and `to` are angles in degrees, clockwise from 12 o'clock. */
export type Arc = { from: number; to: number };

export const getAngleAfterDays = (days: number, cycleLength: number) =>
  START_ANGLE + (days / Math.max(cycleLength, 1)) * RING_ANGLE;

export const FULL_RING_ARC: Arc = { from: START_ANGLE, to: START_ANGLE + RING_ANGLE };

function getPhaseSections({
  cycleLength,
  periodLength = 0,
  runs: phaseSections,
}: CycleLengths): PhaseSection[] {
  if (phaseSections?.length) return phaseSections;
  const dayCount = Math.max(cycleLength, 1);
  return [
    { phase: CyclePhase.Period, length: Math.min(periodLength, dayCount) },
    { phase: CyclePhase.Regular, length: Math.max(dayCount - periodLength, 0) },
  ].filter(({ length }) => length > 0);
}

export function getPhaseArcs(cycleLengths: CycleLengths): (PhaseSection & Arc)[] {
  let daysBefore = 0;
  return getPhaseSections(cycleLengths).map((section) => {
    const from = getAngleAfterDays(daysBefore, cycleLengths.cycleLength);
    daysBefore += section.length;
    return { ...section, from, to: getAngleAfterDays(daysBefore, cycleLengths.cycleLength) };
  });
}

/** The smallest distance, in points, by which a phase moves out of the ring. */
export const EXPLODED_PHASE_DISTANCE = 22;

/** Phases longer than a fifth of the cycle move out further. The distance stops growing at 35 % of the cycle. */
export function getExplodedPhaseDistance(phaseLength: number, cycleLength: number) {
  const shareOfCycle = phaseLength / Math.max(cycleLength, 1);
  return EXPLODED_PHASE_DISTANCE + 8 * Math.min(1, Math.max(0, (shareOfCycle - 0.2) / 0.15));
}

/** Returns the part of a phase that moves out of the ring. Of a long phase, this is only the middle. */
export function getMovedOutArc({ from, to }: Arc): Arc {
  const halfAngle = Math.min(to - from, MAX_MOVED_OUT_ANGLE) / 2;
  const middleAngle = (from + to) / 2;
  return { from: middleAngle - halfAngle, to: middleAngle + halfAngle };
}

/** Returns the direction from the centre of the ring to an angle, as a vector of length 1. `y` grows downwards. */
export function getUnitVector(degrees: number): { x: number; y: number } {
  const radians = (degrees * Math.PI) / 180;
  return { x: Math.sin(radians), y: -Math.cos(radians) };
}

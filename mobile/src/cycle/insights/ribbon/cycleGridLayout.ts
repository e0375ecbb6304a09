import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import type { DerivedCycle } from '../../model/history';
import {
  getAngleAfterDays,
  getExplodedPhaseDistance as getMoveOutDistance,
  getUnitVector,
  EXPLODED_PHASE_DISTANCE as MIN_MOVE_OUT_DISTANCE,
} from '../rings/geometry';

export function getCycleGridSizes(windowWidth: number) {
  const isNarrow = windowWidth < 480;
  const panelRingSize = windowWidth < 360 ? 128 : isNarrow ? 148 : 168;
  return {
    columnCount: isNarrow ? 2 : 3,
    itemWidth: isNarrow ? '50%' : '33.333%',
    ringSize: isNarrow ? 82 : 70,
    ringStroke: isNarrow ? 8 : 7,
    panelRingSize,
    ringAreaHeight: panelRingSize + 56,
    hasCompactCallouts: windowWidth >= 320 && windowWidth <= 380,
  } as const;
}
export type CycleGridSizes = ReturnType<typeof getCycleGridSizes>;

/**
 * Formats the first and last day of a cycle. `showYear` adds the year at the end. A cycle over New Year always has both
 * years.
 */
export function formatCycleDateRange(
  cycle: Pick<DerivedCycle, 'startDate' | 'endDate'>,
  format: (days: { start: string; end: string }) => string,
  showYear: boolean,
): string {
  const [start, end] = [Date(cycle.startDate), Date(cycle.endDate)];
  const endsInNextYear = start.toFormat('YYYY') !== end.toFormat('YYYY');
  return format({
    start: start.toFormat(endsInNextYear ? DateFormat.FullDate : DateFormat.MonthWithDay),
    end: end.toFormat(endsInNextYear || showYear ? DateFormat.FullDate : DateFormat.MonthWithDay),
  });
}

/** A callout is a label beside the ring in the details panel. It shows the name of a phase and its number of days. */
export type Callout = {
  phase: CyclePhase;
  /** Total number of days in this phase. If the phase occurs several times in the cycle, all of them are added. */
  phaseLength: number;
  /** How far the phase moves out of the ring. */
  moveOutDistance: number;
  side: 'left' | 'right';
  /** The best position, directly beside the phase. */
  desiredTop: number;
  /** The real position. It differs from `desiredTop` if callouts would overlap. */
  top: number;
};

export const CALLOUT_HEIGHT = 46;
const CALLOUT_GAP = 4;

/** Moves overlapping callouts apart and keeps them inside the ring area. All callouts must be on the same side. */
export function avoidCalloutCollisions(callouts: Callout[], ringAreaHeight: number): Callout[] {
  const sorted = [...callouts].sort((a, b) => a.desiredTop - b.desiredTop);
  const removeOverlaps = (desiredTops: number[]) => {
    let nextFreeTop = 0;
    return desiredTops.map((desiredTop) => {
      const top = Math.max(nextFreeTop, desiredTop);
      nextFreeTop = top + CALLOUT_HEIGHT + CALLOUT_GAP;
      return top;
    });
  };
  const tops = removeOverlaps(sorted.map(({ desiredTop }) => desiredTop));
  const overflow = Math.max(0, (tops.at(-1) ?? 0) - (ringAreaHeight - CALLOUT_HEIGHT));
  // Moving the callouts up can push some beyond the upper edge. Move those back down and remove new overlaps.
  const finalTops = removeOverlaps(tops.map((top) => top - overflow));
  return sorted.map((callout, index) => ({ ...callout, top: finalTops[index] ?? 0 }));
}

/** Returns the callouts of a cycle with their positions. Those on the left side come first. */
export function getCallouts(
  { dayCount, runs: phaseSections }: Pick<DerivedCycle, 'dayCount' | 'runs'>,
  { panelRingSize, ringAreaHeight }: Pick<CycleGridSizes, 'panelRingSize' | 'ringAreaHeight'>,
  ringAreaWidth: number,
): (Callout & { left: number; width: number })[] {
  const callouts = Object.values(CyclePhase).flatMap((phase): Callout[] => {
    let [daysBefore, phaseLength, longestSectionLength, calloutDay] = [0, 0, 0, 0];
    for (const section of phaseSections) {
      if (section.phase === phase) {
        phaseLength += section.length;
        // A phase can occur several times. Place the callout beside the middle of the longest occurrence.
        if (section.length > longestSectionLength)
          [longestSectionLength, calloutDay] = [section.length, daysBefore + section.length / 2];
      }
      daysBefore += section.length;
    }
    if (!phaseLength) return [];
    const { x, y } = getUnitVector(getAngleAfterDays(calloutDay, dayCount));
    const moveOutDistance =
      phase === CyclePhase.Regular
        ? MIN_MOVE_OUT_DISTANCE
        : getMoveOutDistance(longestSectionLength, dayCount);
    const desiredTop =
      ringAreaHeight / 2 + y * (panelRingSize / 2 + moveOutDistance - 4) - CALLOUT_HEIGHT / 2;
    return [{ phase, phaseLength, moveOutDistance, side: x < 0 ? 'left' : 'right', desiredTop, top: 0 }];
  });

  const maxDistance = Math.max(
    MIN_MOVE_OUT_DISTANCE,
    ...callouts.map(({ moveOutDistance }) => moveOutDistance),
  );
  const width = Math.min(112, Math.max(56, (ringAreaWidth - panelRingSize) / 2 - maxDistance - 4));
  return (['left', 'right'] as const).flatMap((side) =>
    avoidCalloutCollisions(
      callouts.filter((callout) => callout.side === side),
      ringAreaHeight,
    ).map((callout) => {
      const distanceFromCenter = panelRingSize / 2 + callout.moveOutDistance + 4;
      const left = ringAreaWidth / 2 + (side === 'left' ? -distanceFromCenter - width : distanceFromCenter);
      return { ...callout, width, left: Math.min(ringAreaWidth - width, Math.max(0, left)) };
    }),
  );
}

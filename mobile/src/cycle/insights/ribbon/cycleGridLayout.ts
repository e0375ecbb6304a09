import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import type { DerivedCycle } from '../../model/history';
import {
  EXPLODED_PHASE_DISTANCE,
  getAngleAfterDays,
  getExplodedPhaseDistance,
  getUnitVector,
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
    stageHeight: panelRingSize + 56,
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
  const isOverNewYear = start.toFormat('YYYY') !== end.toFormat('YYYY');
  return format({
    start: start.toFormat(isOverNewYear ? DateFormat.FullDate : DateFormat.MonthWithDay),
    end: end.toFormat(isOverNewYear || showYear ? DateFormat.FullDate : DateFormat.MonthWithDay),
  });
}

/** A text beside the ring in the details panel. It names a phase and its number of days. */
export type Callout = {
  phase: CyclePhase;
  /** Total number of days in this phase. If the phase occurs several times in the cycle, all of them are added. */
  phaseLength: number;
  /** How far the phase moves out of the ring. */
  distance: number;
  side: 'left' | 'right';
  /** The position directly beside the phase. `top` differs from it if callouts would overlap. */
  desiredTop: number;
  top: number;
};

export const CALLOUT_HEIGHT = 46;
const CALLOUT_GAP = 4;

/** Moves overlapping callouts apart and keeps them inside the stage. All callouts must be on the same side. */
export function avoidCalloutCollisions(callouts: Callout[], stageHeight: number): Callout[] {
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
  const overflow = Math.max(0, (tops.at(-1) ?? 0) - (stageHeight - CALLOUT_HEIGHT));
  // Moving the callouts up can push some beyond the upper edge. Move those back down and remove new overlaps.
  const finalTops = removeOverlaps(tops.map((top) => top - overflow));
  return sorted.map((callout, index) => ({ ...callout, top: finalTops[index] ?? 0 }));
}

/** Returns the callouts of a cycle with their positions. Those on the left side come first. */
export function getCallouts(
  { dayCount, runs: phaseSections }: Pick<DerivedCycle, 'dayCount' | 'runs'>,
  { panelRingSize, stageHeight }: Pick<CycleGridSizes, 'panelRingSize' | 'stageHeight'>,
  stageWidth: number,
): (Callout & { left: number; width: number })[] {
  const callouts = Object.values(CyclePhase).flatMap((phase): Callout[] => {
    let [daysBefore, phaseLength, longestSectionLength, anchorDay] = [0, 0, 0, 0];
    for (const section of phaseSections) {
      if (section.phase === phase) {
        phaseLength += section.length;
        // A phase can occur several times. Place the callout beside the middle of the longest occurrence.
        if (section.length > longestSectionLength)
          [longestSectionLength, anchorDay] = [section.length, daysBefore + section.length / 2];
      }
      daysBefore += section.length;
    }
    if (!phaseLength) return [];
    const { x, y } = getUnitVector(getAngleAfterDays(anchorDay, dayCount));
    const distance =
      phase === CyclePhase.Regular
        ? EXPLODED_PHASE_DISTANCE
        : getExplodedPhaseDistance(longestSectionLength, dayCount);
    const desiredTop = stageHeight / 2 + y * (panelRingSize / 2 + distance - 4) - CALLOUT_HEIGHT / 2;
    return [{ phase, phaseLength, distance, side: x < 0 ? 'left' : 'right', desiredTop, top: 0 }];
  });

  const maxDistance = Math.max(EXPLODED_PHASE_DISTANCE, ...callouts.map(({ distance }) => distance));
  const width = Math.min(112, Math.max(56, (stageWidth - panelRingSize) / 2 - maxDistance - 4));
  return (['left', 'right'] as const).flatMap((side) =>
    avoidCalloutCollisions(
      callouts.filter((callout) => callout.side === side),
      stageHeight,
    ).map((callout) => {
      const distanceFromCenter = panelRingSize / 2 + callout.distance + 4;
      const left = stageWidth / 2 + (side === 'left' ? -distanceFromCenter - width : distanceFromCenter);
      return { ...callout, width, left: Math.min(stageWidth - width, Math.max(0, left)) };
    }),
  );
}

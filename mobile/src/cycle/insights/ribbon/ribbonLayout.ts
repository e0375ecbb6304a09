import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import type { DerivedCycle } from '../../model/history';
import {
  EXPLODED_PHASE_DISTANCE,
  getAngleAfterDays,
  getExplodedPhaseDistance,
  getUnitVector,
} from '../rings/geometry';

/** The ribbon's measures, which follow the width of the window. */
export function getRibbonSizes(width: number) {
  const isNarrow = width < 480;
  const panelRing = width < 360 ? 128 : isNarrow ? 148 : 168;
  return {
    columns: isNarrow ? 2 : 3,
    itemWidth: isNarrow ? '50%' : '33.333%',
    ringSize: isNarrow ? 82 : 70,
    ringStroke: isNarrow ? 8 : 7,
    panelRing,
    stageHeight: panelRing + 56,
    hasCompactCallouts: width >= 320 && width <= 380,
  } as const;
}
export type RibbonSizes = ReturnType<typeof getRibbonSizes>;

/** Writes the first and the last day of a cycle, with the year where it isn't plain. */
export function formatCycleDateRange(
  cycle: Pick<DerivedCycle, 'startDate' | 'endDate'>,
  format: (days: { start: string; end: string }) => string,
  hasFullEnd: boolean,
): string {
  const [start, end] = [Date(cycle.startDate), Date(cycle.endDate)];
  const isOverNewYear = start.toFormat('YYYY') !== end.toFormat('YYYY');
  return format({
    start: start.toFormat(isOverNewYear ? DateFormat.FullDate : DateFormat.MonthWithDay),
    end: end.toFormat(isOverNewYear || hasFullEnd ? DateFormat.FullDate : DateFormat.MonthWithDay),
  });
}

/** Stands beside the opened ring and names a phase. */
export type Callout = {
  phase: CyclePhase;
  /** All days of the phase. */
  length: number;
  /** How far the phase lifts from the ring. */
  distance: number;
  side: 'left' | 'right';
  /** Where it would stand if it were alone. */
  desiredTop: number;
  top: number;
};

export const CALLOUT_HEIGHT = 46;
const CALLOUT_GAP = 4;

/** Moves the callouts of one side apart, and keeps them on the stage. */
export function avoidCalloutCollisions(callouts: Callout[], stageHeight: number): Callout[] {
  const sorted = [...callouts].sort((one, other) => one.desiredTop - other.desiredTop);
  const apart = (tops: number[]) => {
    let free = 0;
    return tops.map((wanted) => {
      const top = Math.max(free, wanted);
      free = top + CALLOUT_HEIGHT + CALLOUT_GAP;
      return top;
    });
  };
  const tops = apart(sorted.map(({ desiredTop }) => desiredTop));
  const overflow = Math.max(0, (tops.at(-1) ?? 0) - (stageHeight - CALLOUT_HEIGHT));
  // Callouts that reach the upper edge may meet again.
  const placed = apart(tops.map((top) => top - overflow));
  return sorted.map((callout, index) => ({ ...callout, top: placed[index] ?? 0 }));
}

/** The callouts of a cycle on a stage of some width, those on the left first. */
export function getCallouts(
  { dayCount, runs }: Pick<DerivedCycle, 'dayCount' | 'runs'>,
  { panelRing, stageHeight }: Pick<RibbonSizes, 'panelRing' | 'stageHeight'>,
  stageWidth: number,
): (Callout & { left: number; width: number })[] {
  const callouts = Object.values(CyclePhase).flatMap((phase): Callout[] => {
    let [passed, length, longest, anchor] = [0, 0, 0, 0];
    for (const run of runs) {
      if (run.phase === phase) {
        length += run.length;
        if (run.length > longest) [longest, anchor] = [run.length, passed + run.length / 2];
      }
      passed += run.length;
    }
    if (!length) return [];
    const { x, y } = getUnitVector(getAngleAfterDays(anchor, dayCount));
    const distance =
      phase === CyclePhase.Regular ? EXPLODED_PHASE_DISTANCE : getExplodedPhaseDistance(longest, dayCount);
    const desiredTop = stageHeight / 2 + y * (panelRing / 2 + distance - 4) - CALLOUT_HEIGHT / 2;
    return [{ phase, length, distance, side: x < 0 ? 'left' : 'right', desiredTop, top: 0 }];
  });

  const reach = Math.max(EXPLODED_PHASE_DISTANCE, ...callouts.map(({ distance }) => distance));
  const width = Math.min(112, Math.max(56, (stageWidth - panelRing) / 2 - reach - 4));
  return (['left', 'right'] as const).flatMap((side) =>
    avoidCalloutCollisions(
      callouts.filter((callout) => callout.side === side),
      stageHeight,
    ).map((callout) => {
      const away = panelRing / 2 + callout.distance + 4;
      const left = stageWidth / 2 + (side === 'left' ? -away - width : away);
      return { ...callout, width, left: Math.min(stageWidth - width, Math.max(0, left)) };
    }),
  );
}

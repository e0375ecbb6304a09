import { CycleType } from '@mirvela/data/src/cycle/enums';
import { getArcPath, getPointOnCircle } from '../circle';
import type { CycleRange as PhaseRange } from '../model/ranges';
import { DIMENSIONS, getDayAngle, getDayPosition, getDaySpacing } from './geometry';

/** `TRACK` is the grey ring behind the phases. `EXTENDED` is the colour of late days and of days without a phase. */
export type DialColor = 'TRACK' | 'PERIOD' | 'OVULATION' | 'PMS' | 'EXTENDED';

/**
 * A coloured part of the ring. It runs from `startLength` to `endLength`. Both are measured along the ring, clockwise
 * from 12 o'clock. The round ends of the line are drawn outside this range.
 */
export type Arc = { color: DialColor; startLength: number; endLength: number };

/** The server calls the late days `extension`. */
const PHASE_COLORS = { period: 'PERIOD', ovulation: 'OVULATION', pms: 'PMS', extension: 'EXTENDED' } as const;

/**
 * Returns the colour of a day. If phases overlap, the last range wins, as on the ring. Days without a phase have the
 * same colour as late days.
 */
export function getDayColor(phaseRanges: PhaseRange[], day: number): Exclude<DialColor, 'TRACK'> {
  const range = phaseRanges.findLast(
    ({ startDay, endDay: rangeLength }) =>
      startDay !== undefined && startDay <= day && day < startDay + rangeLength,
  );
  return range?.cycleKey ? PHASE_COLORS[range.cycleKey] : 'EXTENDED';
}

/** Creates an arc that is at least 1 unit long. An arc without length would be invisible. */
const createArc = (color: DialColor, startLength: number, endLength: number): Arc => ({
  color,
  startLength: Math.min(startLength, endLength - 1),
  endLength,
});

/** The empty ring shows no days, so the exact number doesn't matter. It must be above 1. */
const EMPTY_RING_DAY_COUNT = 2;
/** The grey ring without phases. */
export const EMPTY_RING_ARCS: Arc[] = [
  createArc(
    'TRACK',
    getDayPosition(1, EMPTY_RING_DAY_COUNT),
    getDayPosition(EMPTY_RING_DAY_COUNT, EMPTY_RING_DAY_COUNT),
  ),
];

type CycleArcOptions = {
  dayCount: number;
  /** How many of the days are after the expected end of the cycle. */
  daysLate: number;
  phaseRanges: PhaseRange[];
  /** False if the cycle ended before today. Its phases aren't drawn then. */
  includesToday: boolean;
};

/** Returns the arcs of a cycle in drawing order: later arcs cover earlier ones. */
export function getCycleArcs({ dayCount, daysLate, phaseRanges, includesToday }: CycleArcOptions): Arc[] {
  const getPositionOfDay = (day: number) => getDayPosition(day, dayCount);
  const daySpacing = getDaySpacing(dayCount);
  const arcEndGap = getArcEndGap(dayCount);
  const arcs = [
    createArc(
      'TRACK',
      getPositionOfDay(1) + arcEndGap,
      getPositionOfDay(Math.max(1, dayCount - daysLate)) - arcEndGap,
    ),
  ];

  for (const { startDay, endDay: rangeLength, cycleKey } of includesToday ? phaseRanges : []) {
    if (!startDay || !rangeLength || cycleKey === CycleType.Extension) continue;
    const color = PHASE_COLORS[cycleKey];
    const [startLength, endLength] = [
      getPositionOfDay(startDay),
      getPositionOfDay(startDay + rangeLength - 1),
    ];
    if (cycleKey === CycleType.Ovulation) {
      // The ovulation arc covers its first and its last day completely, because ovulation may happen on any of its
      // days. All other arcs begin and end in the middle of a day.
      const ovulationEndGap = rangeLength === 1 ? 0 : 2 * arcEndGap;
      arcs.push(
        createArc(
          color,
          startLength - daySpacing / 2 + ovulationEndGap,
          endLength + daySpacing / 2 - ovulationEndGap,
        ),
      );
    } else
      arcs.push(
        rangeLength === 1
          ? createArc(color, startLength, startLength + 1)
          : createArc(color, startLength + arcEndGap, endLength - arcEndGap),
      );
  }

  if (daysLate === 1)
    arcs.push(
      createArc(
        'EXTENDED',
        getPositionOfDay(dayCount) - daySpacing / 2 + 2 * arcEndGap,
        getPositionOfDay(dayCount) - arcEndGap,
      ),
    );
  else if (daysLate)
    arcs.push(
      createArc(
        'EXTENDED',
        getPositionOfDay(Math.max(1, dayCount - daysLate + 1)) + arcEndGap,
        getPositionOfDay(dayCount) - arcEndGap,
      ),
    );
  return arcs;
}

/**
 * Returns the length that is cut off at each end of an arc. Without this gap, the round ends of two arcs would touch.
 */
export const getArcEndGap = (dayCount: number) => Math.min(dayCount / 2.5, 10);

const { SIZE, RADIUS } = DIMENSIONS.SVG;
const RING = { center: SIZE / 2, radius: RADIUS };
const toDegrees = (lengthAlongRing: number) => (lengthAlongRing * 180) / (Math.PI * RADIUS);

export const getDialArcPath = ({ startLength, endLength }: Pick<Arc, 'startLength' | 'endLength'>) =>
  getArcPath(RING, toDegrees(startLength), toDegrees(endLength));

/**
 * Returns the dots of all days as a single SVG path. Today has no dot, because `TodayMarker` shows it. The last days
 * have no dots, because the arrow is drawn there.
 */
export function getDotsPath(dayCount: number, currentCycleDay: number, dotRadius = 12): string {
  const { MAX_RENDER_DOT_DEGREE: MAX_DOT_ANGLE, MAX_RENDER_DOT_NUMBER: MIN_DAY_COUNT_WITHOUT_DOTS } =
    DIMENSIONS.CYCLE;
  if (dayCount >= MIN_DAY_COUNT_WITHOUT_DOTS) return '';
  const dotPath = `a${dotRadius} ${dotRadius} 0 1 1 ${2 * dotRadius} 0a${dotRadius} ${dotRadius} 0 1 1 ${-2 * dotRadius} 0z`;
  let path = '';
  for (let day = 1; day <= dayCount && getDayAngle(day, dayCount) <= MAX_DOT_ANGLE; day += 1) {
    const [x, y] = getPointOnCircle(RING, getDayAngle(day, dayCount));
    if (day !== currentCycleDay) path += `M${x - dotRadius} ${y}${dotPath}`;
  }
  return path;
}

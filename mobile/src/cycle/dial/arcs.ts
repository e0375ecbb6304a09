import { CycleType } from '@mirvela/data/src/cycle/enums';
import { getArcPath, getPointOnCircle } from '../circle';
import type { CycleRange as PhaseRange } from '../model/ranges';
import { DIMENSIONS, getDayAngle, getDayPosition, getDaySpacing } from './geometry';

/** `TRACK` is the grey ring behind the phases. `EXTENDED` is the colour of late days and of days without a phase. */
export type DialColor = 'TRACK' | 'PERIOD' | 'OVULATION' | 'PMS' | 'EXTENDED';

/**
 * A coloured part of the ring. `from` and `to` are lengths along the ring, clockwise from 12 o'clock. The round ends of
 * the line are drawn outside this range.
 */
export type Arc = { color: DialColor; from: number; to: number };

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
const createArc = (color: DialColor, from: number, to: number): Arc => ({
  color,
  from: Math.min(from, to - 1),
  to,
});

/** Any number above 1 gives the same ring, because the first and the last day are always at its ends. */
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
  const shortening = getArcShortening(dayCount);
  const arcs = [
    createArc(
      'TRACK',
      getPositionOfDay(1) + shortening,
      getPositionOfDay(Math.max(1, dayCount - daysLate)) - shortening,
    ),
  ];

  for (const { startDay, endDay: rangeLength, cycleKey } of includesToday ? phaseRanges : []) {
    if (!startDay || !rangeLength || cycleKey === CycleType.Extension) continue;
    const color = PHASE_COLORS[cycleKey];
    const [from, to] = [getPositionOfDay(startDay), getPositionOfDay(startDay + rangeLength - 1)];
    if (cycleKey === CycleType.Ovulation) {
      // The ovulation arc covers its first and its last day completely, because ovulation may happen on any of its
      // days. All other arcs begin and end in the middle of a day.
      const ovulationShortening = rangeLength === 1 ? 0 : 2 * shortening;
      arcs.push(
        createArc(
          color,
          from - daySpacing / 2 + ovulationShortening,
          to + daySpacing / 2 - ovulationShortening,
        ),
      );
    } else
      arcs.push(
        rangeLength === 1
          ? createArc(color, from, from + 1)
          : createArc(color, from + shortening, to - shortening),
      );
  }

  if (daysLate === 1)
    arcs.push(
      createArc(
        'EXTENDED',
        getPositionOfDay(dayCount) - daySpacing / 2 + 2 * shortening,
        getPositionOfDay(dayCount) - shortening,
      ),
    );
  else if (daysLate)
    arcs.push(
      createArc(
        'EXTENDED',
        getPositionOfDay(Math.max(1, dayCount - daysLate + 1)) + shortening,
        getPositionOfDay(dayCount) - shortening,
      ),
    );
  return arcs;
}

/** Returns how much most arcs are shortened at both ends. Otherwise the round ends of neighbouring arcs would touch. */
export const getArcShortening = (dayCount: number) => Math.min(dayCount / 2.5, 10);

const { SIZE, RADIUS } = DIMENSIONS.SVG;
const RING = { center: SIZE / 2, radius: RADIUS };
const toDegrees = (lengthAlongRing: number) => (lengthAlongRing * 180) / (Math.PI * RADIUS);

export const getDialArcPath = ({ from, to }: Pick<Arc, 'from' | 'to'>) =>
  getArcPath(RING, toDegrees(from), toDegrees(to));

/**
 * Returns the dots of all days as a single SVG path. Today has no dot, because `TodayMarker` shows it. The last days
 * have no dots, because the arrow is drawn there.
 */
export function getDotsPath(dayCount: number, cycleDayOfToday: number, dotRadius = 12): string {
  const { MAX_RENDER_DOT_DEGREE: MAX_DOT_ANGLE, MAX_RENDER_DOT_NUMBER: MIN_DAY_COUNT_WITHOUT_DOTS } =
    DIMENSIONS.CYCLE;
  if (dayCount >= MIN_DAY_COUNT_WITHOUT_DOTS) return '';
  const dotPath = `a${dotRadius} ${dotRadius} 0 1 1 ${2 * dotRadius} 0a${dotRadius} ${dotRadius} 0 1 1 ${-2 * dotRadius} 0z`;
  let path = '';
  for (let day = 1; day <= dayCount && getDayAngle(day, dayCount) <= MAX_DOT_ANGLE; day += 1) {
    const [x, y] = getPointOnCircle(RING, getDayAngle(day, dayCount));
    if (day !== cycleDayOfToday) path += `M${x - dotRadius} ${y}${dotPath}`;
  }
  return path;
}

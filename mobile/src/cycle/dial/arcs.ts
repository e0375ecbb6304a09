import { CycleType } from '@mirvela/data/src/cycle/enums';
import { getArcPath, getPointOnCircle } from '../circle';
import type { CycleRange } from '../model/ranges';
import { DIMENSIONS, dayAngle, dayStep, getDayPosition } from './geometry';

export type DialColor = 'TRACK' | 'PERIOD' | 'OVULATION' | 'PMS' | 'EXTENDED';

/** A stretch of the ring between two places along its middle. Its round ends reach beyond them. */
export type Arc = { color: DialColor; from: number; to: number };

const COLORS = { period: 'PERIOD', ovulation: 'OVULATION', pms: 'PMS', extension: 'EXTENDED' } as const;

/** The colour of a day, with the phases that outrank others last. Days of no phase have that of a delay. */
export function getDayColor(ranges: CycleRange[], day: number): Exclude<DialColor, 'TRACK'> {
  const range = ranges.findLast(
    ({ startDay, endDay }) => startDay !== undefined && startDay <= day && day < startDay + endDay,
  );
  return range?.cycleKey ? COLORS[range.cycleKey] : 'EXTENDED';
}

/** An arc of no length would disappear: it becomes a dot at its end. */
const arc = (color: DialColor, from: number, to: number): Arc => ({
  color,
  from: Math.min(from, to - 1),
  to,
});

/** The bare ring, which every cycle fills alike. */
export const EMPTY_RING: Arc[] = [arc('TRACK', getDayPosition(1, 2), getDayPosition(2, 2))];

type Cycle = {
  days: number;
  /** How many of them the cycle is late. */
  daysLate: number;
  ranges: CycleRange[];
  /** Whether it reaches today. Phases of a cycle that doesn't are no news. */
  isCurrent: boolean;
};

/** The arcs of a cycle, from the lowest to the one on top. */
export function getCycleArcs({ days, daysLate, ranges, isCurrent }: Cycle): Arc[] {
  const at = (day: number) => getDayPosition(day, days);
  const step = dayStep(days);
  const gap = endGap(days);
  const arcs = [arc('TRACK', at(1) + gap, at(Math.max(1, days - daysLate)) - gap)];

  for (const { startDay, endDay, cycleKey } of isCurrent ? ranges : []) {
    if (!startDay || !endDay || cycleKey === CycleType.Extension) continue;
    const color = COLORS[cycleKey];
    const [from, to] = [at(startDay), at(startDay + endDay - 1)];
    if (cycleKey === CycleType.Ovulation) {
      // It may fall on any of its days, and reaches half a day beyond them.
      const inset = endDay === 1 ? 0 : 2 * gap;
      arcs.push(arc(color, from - step / 2 + inset, to + step / 2 - inset));
    } else arcs.push(endDay === 1 ? arc(color, from, from + 1) : arc(color, from + gap, to - gap));
  }

  if (daysLate === 1) arcs.push(arc('EXTENDED', at(days) - step / 2 + 2 * gap, at(days) - gap));
  else if (daysLate) arcs.push(arc('EXTENDED', at(Math.max(1, days - daysLate + 1)) + gap, at(days) - gap));
  return arcs;
}

/** Most arcs end a little early, so that the round ends of neighbours don't touch. */
export const endGap = (days: number) => Math.min(days / 2.5, 10);

const { SIZE, RADIUS } = DIMENSIONS.SVG;
const RING = { center: SIZE / 2, radius: RADIUS };
const toDegrees = (place: number) => (place * 180) / (Math.PI * RADIUS);

/** The line that draws an arc. */
export const getDialArcPath = ({ from, to }: Pick<Arc, 'from' | 'to'>) =>
  getArcPath(RING, toDegrees(from), toDegrees(to));

/** The days that have a dot, as one line of full circles. The end of the ring belongs to its arrow. */
export function getDotsPath(days: number, today: number, radius = 12): string {
  const { MAX_RENDER_DOT_DEGREE, MAX_RENDER_DOT_NUMBER } = DIMENSIONS.CYCLE;
  if (days >= MAX_RENDER_DOT_NUMBER) return '';
  const line = `a${radius} ${radius} 0 1 1 ${2 * radius} 0a${radius} ${radius} 0 1 1 ${-2 * radius} 0z`;
  let path = '';
  for (let day = 1; day <= days && dayAngle(day, days) <= MAX_RENDER_DOT_DEGREE; day += 1) {
    const [x, y] = getPointOnCircle(RING, dayAngle(day, days));
    if (day !== today) path += `M${x - radius} ${y}${line}`;
  }
  return path;
}

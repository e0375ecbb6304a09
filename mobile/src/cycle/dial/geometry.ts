const SIZE = 2000;
const THICKNESS = 135;
const RADIUS = (SIZE - THICKNESS) / 2;

/** The dial's measures. Lengths are in units of its drawing, a square of `SVG.SIZE`; angles in degrees. */
export const DIMENSIONS = {
  CYCLE: {
    /** The dial's side as a share of the page's width. */
    RATIO: 0.68,
    /** Beyond these neither the days nor today are marked. */
    MAX_RENDER_DOT_DEGREE: 338,
    MAX_RENDER_DOT_NUMBER: 140,
  },
  SVG: {
    SIZE,
    THICKNESS,
    /** To the middle of the ring. */
    RADIUS,
    /** Free before the first day and after the last: this, and the room of the ring's round ends. */
    FIRST_PADDING: 150,
    CAP: (THICKNESS * 360 * 2) / (Math.PI * (RADIUS / 2)),
    /** Where the cursor comes from. */
    FIRST_POINT: 12.5,
  },
  TODAY: { RATIO: 0.01818 },
  /** The page's width in radii of the cursor. */
  CURSOR: { PER_WIDTH: 19 },
};

const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
const START = DIMENSIONS.SVG.FIRST_PADDING + DIMENSIONS.SVG.CAP;
const USABLE = CIRCUMFERENCE - 2 * START;
const FIRST_ANGLE = (START * 360) / CIRCUMFERENCE;
const ALL_ANGLES = (USABLE * 360) / CIRCUMFERENCE;

/** From one day to the next along the middle of the ring. */
export const dayStep = (days: number) => (days > 1 ? USABLE / (days - 1) : 0);

/** Where a day stands along the middle of the ring, clockwise from 12 o'clock. */
export const getDayPosition = (day: number, days: number) => START + (day - 1) * dayStep(days);

/** Where a day stands, as an angle. A cycle of one day has it where others begin. */
export function dayAngle(day: number, days: number): number {
  'worklet';
  return days > 1 ? FIRST_ANGLE + ((day - 1) * ALL_ANGLES) / (days - 1) : FIRST_ANGLE;
}

/** The day at an angle, of two that are equally near the earlier. */
export function nearestDay(angle: number, days: number): number {
  'worklet';
  if (days <= 1) return 1;
  const steps = ((angle - FIRST_ANGLE) * (days - 1)) / ALL_ANGLES;
  // What the arithmetic adds to a half is no reason for the later day.
  return Math.min(days, Math.max(1, Math.ceil(steps - 0.5 - 1e-9) + 1));
}

/** Keeps an angle between the first day and the last. */
export function clampAngle(angle: number, days: number): number {
  'worklet';
  return Math.min(dayAngle(days, days), Math.max(dayAngle(1, days), angle));
}

/** How a point lies from the dial's centre: clockwise from 12 o'clock, with y growing downwards. */
export function angleOf(x: number, y: number): number {
  'worklet';
  return ((Math.atan2(x, -y) * 180) / Math.PI + 360) % 360;
}

/**
 * Turns on from one angle to the next that the finger reaches, the shorter way round, and counts on beyond a whole
 * turn: so a finger that has passed 12 o'clock, however fast, is known to be beyond the end of the cycle. It meets
 * the cursor again on the way back, or once it has come all the way round.
 */
export function continueTurn(turn: number, angle: number, days: number): number {
  'worklet';
  const way = ((((angle - turn + 180) % 360) + 360) % 360) - 180;
  const next = turn + way;
  if (next >= dayAngle(days, days) + 360) return next - 360;
  if (next <= dayAngle(1, days) - 360) return next + 360;
  return next;
}

const SIZE = 2000;
const THICKNESS = 135;
const RADIUS = (SIZE - THICKNESS) / 2;

/**
 * Lengths are in units of the SVG drawing, a square of `SVG.SIZE`. Angles are in degrees, clockwise from 12 o'clock.
 */
export const DIMENSIONS = {
  CYCLE: {
    /** Width of the dial divided by the width of the page. */
    RATIO: 0.68,
    /** Days beyond this angle get no dot, because the arrow at the end of the ring needs the space. */
    MAX_RENDER_DOT_DEGREE: 338,
    /** If the cycle has this many days or more, no dots are drawn. */
    MAX_RENDER_DOT_NUMBER: 140,
  },
  SVG: {
    SIZE,
    THICKNESS,
    /** Distance from the dial's centre to the middle of the ring's thickness. */
    RADIUS,
    /**
     * The ring has an empty part before the first day and after the last day. Each part is `FIRST_PADDING + CAP` long.
     */
    FIRST_PADDING: 150,
    CAP: (THICKNESS * 360 * 2) / (Math.PI * (RADIUS / 2)),
    /**
     * The cursor is the round handle that the user drags to select a day. It starts at this angle and moves to today.
     */
    FIRST_POINT: 12.5,
  },
  /** Radius of today's marker divided by the width of the dial. */
  TODAY: { RATIO: 0.01818 },
  /** Width of the page divided by the radius of the cursor. */
  CURSOR: { PAGE_WIDTH_DIVIDED_BY_RADIUS: 19 },
};

const CIRCUMFERENCE = 2 * Math.PI * RADIUS;
const FIRST_DAY_POSITION = DIMENSIONS.SVG.FIRST_PADDING + DIMENSIONS.SVG.CAP;
const FIRST_TO_LAST_DAY_LENGTH = CIRCUMFERENCE - 2 * FIRST_DAY_POSITION;
const FIRST_DAY_ANGLE = (FIRST_DAY_POSITION * 360) / CIRCUMFERENCE;
const FIRST_TO_LAST_DAY_ANGLE = (FIRST_TO_LAST_DAY_LENGTH * 360) / CIRCUMFERENCE;

/** Returns the distance between two neighbouring days along the ring. */
export const getDaySpacing = (dayCount: number) =>
  dayCount > 1 ? FIRST_TO_LAST_DAY_LENGTH / (dayCount - 1) : 0;

/** Returns the position of a day as a length along the ring, clockwise from 12 o'clock. */
export const getDayPosition = (day: number, dayCount: number) =>
  FIRST_DAY_POSITION + (day - 1) * getDaySpacing(dayCount);

export function getDayAngle(day: number, dayCount: number): number {
  'worklet';
  return dayCount > 1
    ? FIRST_DAY_ANGLE + ((day - 1) * FIRST_TO_LAST_DAY_ANGLE) / (dayCount - 1)
    : FIRST_DAY_ANGLE;
}

/** Returns the day that is nearest to an angle. In the middle between two days, it is the earlier day. */
export function getNearestDay(angle: number, dayCount: number): number {
  'worklet';
  if (dayCount <= 1) return 1;
  const daysFromFirst = ((angle - FIRST_DAY_ANGLE) * (dayCount - 1)) / FIRST_TO_LAST_DAY_ANGLE;
  // Rounding errors can turn exactly half a day into slightly more. Subtract 1e-9, otherwise the later day would win.
  return Math.min(dayCount, Math.max(1, Math.ceil(daysFromFirst - 0.5 - 1e-9) + 1));
}

/** Keeps an angle between the first and the last day, so that the cursor can't enter the gap at the top of the ring. */
export function clampAngle(angle: number, dayCount: number): number {
  'worklet';
  return Math.min(getDayAngle(dayCount, dayCount), Math.max(getDayAngle(1, dayCount), angle));
}

/** Returns the angle of a point, from 0 to 360. The point is relative to the dial's centre, and `y` grows downwards. */
export function getPointAngle(x: number, y: number): number {
  'worklet';
  return ((Math.atan2(x, -y) * 180) / Math.PI + 360) % 360;
}

/**
 * Returns the finger's new angle during a drag. The angle isn't reset at 12 o'clock: it can be above 360 or below 0
 * degrees. This lets `clampAngle` stop the cursor at the last or first day. Otherwise the cursor would jump from the
 * last day to the first day. If the finger goes a full turn beyond that day, the cursor follows it again.
 */
export function getNextFingerAngle(previousAngle: number, pointAngle: number, dayCount: number): number {
  'worklet';
  const shortestTurn = ((((pointAngle - previousAngle + 180) % 360) + 360) % 360) - 180;
  const nextAngle = previousAngle + shortestTurn;
  if (nextAngle >= getDayAngle(dayCount, dayCount) + 360) return nextAngle - 360;
  if (nextAngle <= getDayAngle(1, dayCount) - 360) return nextAngle + 360;
  return nextAngle;
}

export type ProgressArcProps = {
  size: number;
  color: string;
  /** The width of the line, relative to a ring with a diameter of 100. */
  thickness: number;
  /** How much of the ring is filled, from 0 to 1. */
  filledFraction: number;
  /** For countdowns: the ring starts full and empties in the opposite direction. */
  isReverse: boolean;
  animationDuration: number;
};

/**
 * Returns the radius and circumference of the ring in a drawing of 100 by 100 units. The radius depends on the
 * thickness, because the line must stay inside the drawing.
 */
export const getRingGeometry = (thickness: number) => {
  const radius = 50 - thickness / 2;
  return { radius, circumference: 2 * Math.PI * radius };
};

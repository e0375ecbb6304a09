export type ArcProps = {
  size: number;
  color: string;
  /** The width of the line, relative to a ring with a diameter of 100. */
  thickness: number;
  /** How much of the ring is filled, from 0 to 1. */
  fraction: number;
  isReverse: boolean;
  animationDuration: number;
};

/**
 * Returns the radius and circumference of the ring in a drawing of 100 by 100 units. The line must not exceed the
 * drawing, so the radius depends on its width.
 */
export const getRingGeometry = (thickness: number) => {
  const radius = 50 - thickness / 2;
  return { radius, circumference: 2 * Math.PI * radius };
};

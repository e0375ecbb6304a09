export type ArcProps = {
  size: number;
  color: string;
  /** In units of a box of 100. */
  thickness: number;
  /** The share of a full turn. */
  fraction: number;
  isReverse: boolean;
  animationDuration: number;
};

/** A ring in a box of 100, of which as much shows as its dash reaches. */
export const getRingGeometry = (thickness: number) => {
  const radius = 50 - thickness / 2;
  return { radius, circumference: 2 * Math.PI * radius };
};

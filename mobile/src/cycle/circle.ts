/** In a square that it is the middle of. */
export type Circle = { center: number; radius: number };

const short = (value: number) => Math.round(value * 10) / 10;

/** A point of a circle, in degrees clockwise from 12 o'clock. */
export function getPointOnCircle({ center, radius }: Circle, degrees: number): [x: number, y: number] {
  const turn = (degrees * Math.PI) / 180;
  return [short(center + radius * Math.sin(turn)), short(center - radius * Math.cos(turn))];
}

/** The line that draws a part of a circle clockwise. */
export const getArcPath = (circle: Circle, from: number, to: number) =>
  `M${getPointOnCircle(circle, from)}A${circle.radius} ${circle.radius} 0 ${to - from > 180 ? 1 : 0} 1 ${getPointOnCircle(circle, to)}`;

/** A circle in the middle of a square drawing. `center` is both the x and the y coordinate of its centre. */
export type Circle = { center: number; radius: number };

const roundToTenth = (value: number) => Math.round(value * 10) / 10;

/** Returns a point on the circle. The angle is in degrees, clockwise from 12 o'clock. */
export function getPointOnCircle({ center, radius }: Circle, degrees: number): [x: number, y: number] {
  const radians = (degrees * Math.PI) / 180;
  return [
    roundToTenth(center + radius * Math.sin(radians)),
    roundToTenth(center - radius * Math.cos(radians)),
  ];
}

/** Returns the SVG path of an arc between two angles. It runs clockwise; 0 degrees is at 12 o'clock. */
export const getArcPath = (circle: Circle, fromDegrees: number, toDegrees: number) =>
  `M${getPointOnCircle(circle, fromDegrees)}A${circle.radius} ${circle.radius} 0 ${toDegrees - fromDegrees > 180 ? 1 : 0} 1 ${getPointOnCircle(circle, toDegrees)}`;

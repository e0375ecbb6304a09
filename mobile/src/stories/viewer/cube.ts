import { interpolate } from 'react-native-reanimated';

export const CUBE_ANGLE = Math.PI / 3;
/** The fraction by which the faces move closer together in the middle of a turn, to close the gap between them. */
export const CUBE_MAX_SEAM_TIGHTENING = 0.15;

/**
 * Returns the position and rotation of one face of the cube. If `progress + index` is 0, the face is flat and fills the
 * viewer. If the sum is positive, the face is turned away on the right, and if it is negative, on the left.
 */
export function getCubeFaceStyle(progress: number, index: number, width: number, isAndroid: boolean) {
  'worklet';
  const cubeOffset = -progress * width;
  const faceOffset = width * index;
  const offsetRange = [faceOffset - width, faceOffset + width];
  const maxShift = width / (isAndroid ? 1.2 : 2);
  const shift = interpolate(cubeOffset, offsetRange, [maxShift, -maxShift], 'clamp');
  const angle = interpolate(cubeOffset, offsetRange, [CUBE_ANGLE, -CUBE_ANGLE], 'clamp');

  const absoluteAngle = Math.abs(angle);
  const remainingAngle = CUBE_ANGLE - absoluteAngle;
  const edgeShift =
    (width / 2) * (1 - Math.sin(remainingAngle) / Math.sin(Math.PI - absoluteAngle - remainingAngle));
  const tightenedEdgeShift =
    edgeShift * (1 - CUBE_MAX_SEAM_TIGHTENING * Math.sin((absoluteAngle / CUBE_ANGLE) * Math.PI));
  const angleSteps = [-CUBE_ANGLE, -CUBE_ANGLE + 0.1, 0, CUBE_ANGLE - 0.1, CUBE_ANGLE];
  return {
    left: isAndroid ? interpolate(angle, angleSteps, [0, 20, 0, -20, 0], 'clamp') : 0,
    transform: [
      { perspective: width },
      { translateX: shift },
      { rotateY: `${angle}rad` },
      { translateX: angle > 0 ? tightenedEdgeShift : -tightenedEdgeShift },
    ],
  };
}

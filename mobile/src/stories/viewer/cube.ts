import { interpolate } from 'react-native-reanimated';

export const CUBE_ANGLE = Math.PI / 3;
/** The fraction by which the faces move closer together in the middle of a turn, to close the gap between them. */
export const CUBE_MAX_SEAM_TIGHTENING = 0.15;

/**
 * Returns the position and rotation of a face of the cube. `animatedStoryIndex` is the index of the current story, or a
 * fraction during a turn. `negatedFaceStoryIndex` is -1 times the index of the story on this face. The face of the
 * current story is flat and fills the viewer. Faces of later stories are turned away on the left, those of earlier
 * stories on the right.
 */
export function getCubeFaceStyle(
  animatedStoryIndex: number,
  negatedFaceStoryIndex: number,
  width: number,
  isAndroid: boolean,
) {
  'worklet';
  const cubeOffset = -animatedStoryIndex * width;
  const faceOffset = width * negatedFaceStoryIndex;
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

import { interpolate } from 'react-native-reanimated';

export const CUBE_ANGLE = Math.PI / 3;
/** By how much the seam between two faces closes in the middle of a turn. */
export const CUBE_MAX_SEAM_TIGHTENING = 0.15;

/**
 * A face of the cube while it turns. It lies flat where `progress` and `index` add up to 0; with more it has turned away
 * to the right, with less it waits at the left.
 */
export function getCubeFaceStyle(progress: number, index: number, width: number, isAndroid: boolean) {
  'worklet';
  const x = -progress * width;
  const offset = width * index;
  const range = [offset - width, offset + width];
  const reach = width / (isAndroid ? 1.2 : 2);
  const shift = interpolate(x, range, [reach, -reach], 'clamp');
  const angle = interpolate(x, range, [CUBE_ANGLE, -CUBE_ANGLE], 'clamp');

  const size = Math.abs(angle);
  const rest = CUBE_ANGLE - size;
  const seam = (width / 2) * (1 - Math.sin(rest) / Math.sin(Math.PI - size - rest));
  const tight = seam * (1 - CUBE_MAX_SEAM_TIGHTENING * Math.sin((size / CUBE_ANGLE) * Math.PI));
  const turns = [-CUBE_ANGLE, -CUBE_ANGLE + 0.1, 0, CUBE_ANGLE - 0.1, CUBE_ANGLE];
  return {
    left: isAndroid ? interpolate(angle, turns, [0, 20, 0, -20, 0], 'clamp') : 0,
    transform: [
      { perspective: width },
      { translateX: shift },
      { rotateY: `${angle}rad` },
      { translateX: angle > 0 ? tight : -tight },
    ],
  };
}

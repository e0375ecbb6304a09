import { CUBE_ANGLE, getCubeFaceStyle } from './cube';

const FACE_WIDTH = 390;
/**
 * Returns how far a face is shifted before its rotation, its angle, and how far it is shifted after the rotation.
 * `animatedStoryIndex` is the index of the current story. `negatedFaceStoryIndex` is -1 times the index of the story on
 * the face.
 */
function getFacePosition(animatedStoryIndex: number, negatedFaceStoryIndex: number) {
  const { transform } = getCubeFaceStyle(animatedStoryIndex, negatedFaceStoryIndex, FACE_WIDTH, false);
  const [, shiftBefore, rotation, shiftAfter] = transform as [
    object,
    { translateX: number },
    { rotateY: string },
    { translateX: number },
  ];
  return [shiftBefore.translateX, Number.parseFloat(rotation.rotateY), shiftAfter.translateX].map(
    (value) => value + 0,
  );
}

test('the current face is flat, and its neighbours are rotated to the sides', () => {
  const halfWidth = FACE_WIDTH / 2;
  const approximately = (values: number[]) => values.map((value) => expect.closeTo(value, 3));
  expect(getFacePosition(0, 0)).toEqual(approximately([0, 0, 0]));
  expect(getFacePosition(0, -1)).toEqual(approximately([-halfWidth, -CUBE_ANGLE, -halfWidth]));
  expect(getFacePosition(0, 1)).toEqual(approximately([halfWidth, CUBE_ANGLE, halfWidth]));
  // The cube has turned to the third story, which has the index 2.
  expect(getFacePosition(2, -2)).toEqual(approximately([0, 0, 0]));
  expect(getFacePosition(2, -3)).toEqual(getFacePosition(0, -1));
  // Halfway through a turn, the positions of the two faces mirror each other.
  const [shiftBefore = 0, angle = 0, shiftAfter = 0] = getFacePosition(0.5, 0);
  expect(getFacePosition(0.5, -1)).toEqual(approximately([-shiftBefore, -angle, -shiftAfter]));
});

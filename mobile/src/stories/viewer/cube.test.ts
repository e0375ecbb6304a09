import { CUBE_ANGLE, getCubeFaceStyle } from './cube';

const WIDTH = 390;
/** How far a face is moved before it is turned, its angle, and how far it is moved after. */
function placeOf(progress: number, index: number) {
  const { transform } = getCubeFaceStyle(progress, index, WIDTH, false);
  const [, before, turned, after] = transform as [
    object,
    { translateX: number },
    { rotateY: string },
    { translateX: number },
  ];
  return [before.translateX, Number.parseFloat(turned.rotateY), after.translateX].map((value) => value + 0);
}

test('a face lies flat in front and waits at an edge of it', () => {
  const half = WIDTH / 2;
  const round = (values: number[]) => values.map((value) => expect.closeTo(value, 3));
  expect(placeOf(0, 0)).toEqual(round([0, 0, 0]));
  expect(placeOf(0, -1)).toEqual(round([-half, -CUBE_ANGLE, -half]));
  expect(placeOf(0, 1)).toEqual(round([half, CUBE_ANGLE, half]));
  // The third story is in front.
  expect(placeOf(2, -2)).toEqual(round([0, 0, 0]));
  expect(placeOf(2, -3)).toEqual(placeOf(0, -1));
  // Halfway two faces meet at the edge between them.
  const [before = 0, angle = 0, after = 0] = placeOf(0.5, 0);
  expect(placeOf(0.5, -1)).toEqual(round([-before, -angle, -after]));
});

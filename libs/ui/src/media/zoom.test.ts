import { clampToEdges, UNZOOMED, zoomAt } from './zoom';

const viewSize = { width: 300, height: 600 };
const imageSize = { width: 300, height: 300 };

test('zooming keeps the part of the image under the fingers in place', () => {
  expect(zoomAt(UNZOOMED, 2, { x: 50, y: -20 }, 2.75)).toEqual({ scale: 2, x: -50, y: 20 });
  expect(zoomAt({ scale: 2, x: -50, y: 20 }, 0.25, { x: 50, y: -20 }, 2.75)).toEqual(UNZOOMED);
  expect(zoomAt(UNZOOMED, 9, { x: 0, y: 0 }, 2.75).scale).toBe(2.75);
});

test('a zoomed image can be moved only until its edge reaches the edge of the view', () => {
  expect(clampToEdges({ scale: 2, x: 900, y: 900 }, imageSize, viewSize)).toEqual({ scale: 2, x: 150, y: 0 });
  expect(clampToEdges({ scale: 2.5, x: 0, y: -900 }, imageSize, viewSize)).toEqual({
    scale: 2.5,
    x: 0,
    y: -75,
  });
});

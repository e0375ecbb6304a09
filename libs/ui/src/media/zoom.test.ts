import { clampToEdges, UNZOOMED, zoomAt } from './zoom';

const view = { width: 300, height: 600 };
const picture = { width: 300, height: 300 };

test('what lies under the fingers stays there', () => {
  expect(zoomAt(UNZOOMED, 2, { x: 50, y: -20 }, 2.75)).toEqual({ scale: 2, x: -50, y: 20 });
  expect(zoomAt({ scale: 2, x: -50, y: 20 }, 0.25, { x: 50, y: -20 }, 2.75)).toEqual(UNZOOMED);
  expect(zoomAt(UNZOOMED, 9, { x: 0, y: 0 }, 2.75).scale).toBe(2.75);
});

test('a picture is moved to its edges and no further', () => {
  expect(clampToEdges({ scale: 2, x: 900, y: 900 }, picture, view)).toEqual({ scale: 2, x: 150, y: 0 });
  expect(clampToEdges({ scale: 2.5, x: 0, y: -900 }, picture, view)).toEqual({ scale: 2.5, x: 0, y: -75 });
});

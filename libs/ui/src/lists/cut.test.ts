import { cut, shown } from './cut';

const heights = [100, 50, 0, 200, 100];
const heightOf = (index: number) => heights[index] ?? 0;

test.each([
  ['at the start', -75, 120, { from: 0, to: 2, before: 0, after: 300 }],
  ['in the middle', 100, 160, { from: 1, to: 4, before: 100, after: 100 }],
  ['past the end', 900, 1000, { from: 5, to: 5, before: 450, after: 0 }],
  ['before the start', -900, -800, { from: 0, to: 0, before: 0, after: 450 }],
])('draws the rows %s', (_name, top, bottom, expected) => {
  expect(cut(5, heightOf, top, bottom)).toEqual(expected);
});

test.each([
  ['all that show at all', 90, 400, 0, [0, 1, 3, 4]],
  ['those that show well', 90, 400, 0.8, [1, 3]],
  ['one that is higher than the screen', 160, 260, 0.8, [3]],
])('counts %s', (_name, top, bottom, share, expected) => {
  expect(shown(cut(5, heightOf, top, bottom), heightOf, top, bottom, share)).toEqual(expected);
});

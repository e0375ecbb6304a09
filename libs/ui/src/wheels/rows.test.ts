import { numberRows, rowAt } from './rows';

test.each([
  [0, 0],
  [86, 1],
  [87, 2],
  [173.6, 3],
  [190, 3],
  [9999, 9],
  [-20, 0],
])('at %d stands row %d', (offset, row) => {
  expect(rowAt(offset, 58, 10)).toBe(row);
});

test('numbers and their labels', () => {
  expect(numberRows(-1, 1)).toEqual([
    { label: '-1', value: -1 },
    { label: '0', value: 0 },
    { label: '1', value: 1 },
  ]);
  expect(numberRows(1, 2, (position) => `0${position}`)).toEqual([
    { label: '00', value: 1 },
    { label: '01', value: 2 },
  ]);
});

import { createNumberItems, getItemIndexAtOffset } from './wheelItems';

test.each([
  [0, 0],
  [86, 1],
  [87, 2],
  [173.6, 3],
  [190, 3],
  [9999, 9],
  [-20, 0],
])('at a scroll offset of %d the selected row is %d', (offset, expectedIndex) => {
  expect(getItemIndexAtOffset(offset, 58, 10)).toBe(expectedIndex);
});

test('number items are labelled with their value, or with the result of labelGenerator for their index', () => {
  expect(createNumberItems(-1, 1)).toEqual([
    { label: '-1', value: -1 },
    { label: '0', value: 0 },
    { label: '1', value: 1 },
  ]);
  expect(createNumberItems(1, 2, (index) => `0${index}`)).toEqual([
    { label: '00', value: 1 },
    { label: '01', value: 2 },
  ]);
});

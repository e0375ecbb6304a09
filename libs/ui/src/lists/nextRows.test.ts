import { nextRows } from './nextRows';

test.each([
  ['the first rows', '', 'cd', 'cd', false],
  ['rows below', 'cd', 'cdef', 'cdef', false],
  ['rows above', 'cd', 'abcd', 'abcd', true],
  ['rows at both ends, those above first', 'cd', 'abcdef', 'abcd', true],
  ['a list that has lost its first row', 'abcd', 'bcd', 'bcd', true],
  ['other rows altogether', 'cd', 'xyz', 'xyz', false],
  ['the same rows in another order', 'abcd', 'dcba', 'dcba', false],
])('draws %s', (_name, before, after, rows, isAbove) => {
  const drawn = nextRows([...before], [...after], (all, index) => all[index] as string);
  expect({ ...drawn, rows: drawn.rows.join('') }).toEqual({ rows, isAbove });
});

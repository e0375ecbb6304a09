import { getRowsToRender } from './getRowsToRender';

test.each([
  ['all rows of a list that was empty', '', 'cd', 'cd', false],
  ['rows that were added below', 'cd', 'cdef', 'cdef', false],
  ['rows that were added above', 'cd', 'abcd', 'abcd', true],
  ['only the upper rows if rows were added at both ends', 'cd', 'abcdef', 'abcd', true],
  ['the remaining rows if the first one was removed', 'abcd', 'bcd', 'bcd', true],
  ['all rows of a completely different list', 'cd', 'xyz', 'xyz', false],
  ['all rows if only their order has changed', 'abcd', 'dcba', 'dcba', false],
])('renders %s', (_name, renderedRows, newRows, expectedRows, haveTopRowsChanged) => {
  const result = getRowsToRender([...renderedRows], [...newRows], (rows, index) => rows[index] as string);
  expect({ ...result, rows: result.rows.join('') }).toEqual({ rows: expectedRows, haveTopRowsChanged });
});

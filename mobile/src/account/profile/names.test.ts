/*
 * Runs the split and the join of `names` against each other: the typed text comes back trimmed,
 * and the saved parts are reused only for an identical full name.
 */
import { fullNameOf, splitFullName } from './names';

test.each([
  ['مریم سادات رضایی', 'مریم', 'سادات رضایی'],
  [' مریم ', 'مریم', ''],
  ['', '', ''],
])('"%s" is "%s" and "%s"', (typed, firstName, lastName) => {
  expect(splitFullName(typed)).toEqual({ firstName, lastName });
  expect(fullNameOf({ firstName, lastName })).toBe(typed.trim());
});

test('a first name of two words stays one, unless she types anew', () => {
  const saved = { firstName: 'مریم سادات', lastName: 'رضایی' };
  expect(splitFullName('مریم سادات رضایی', saved)).toEqual(saved);
  expect(splitFullName('مریم رضایی', saved)).toEqual({ firstName: 'مریم', lastName: 'رضایی' });
});

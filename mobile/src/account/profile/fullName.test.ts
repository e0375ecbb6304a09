/*
 * Checks that splitting a typed name and joining the parts again gives the typed text without its
 * outer spaces, and that a saved two-word first name survives as long as the full name is
 * unchanged.
 */
import { getFullName, splitFullName } from './fullName';

test.each([
  ['مریم سادات رضایی', 'مریم', 'سادات رضایی'],
  [' مریم ', 'مریم', ''],
  ['', '', ''],
])('"%s" is split into the first name "%s" and the last name "%s"', (typed, firstName, lastName) => {
  expect(splitFullName(typed)).toEqual({ firstName, lastName });
  expect(getFullName({ firstName, lastName })).toBe(typed.trim());
});

test('a first name of two words is kept, unless the user changes the full name', () => {
  const saved = { firstName: 'مریم سادات', lastName: 'رضایی' };
  expect(splitFullName('مریم سادات رضایی', saved)).toEqual(saved);
  expect(splitFullName('مریم رضایی', saved)).toEqual({ firstName: 'مریم', lastName: 'رضایی' });
});

import { fullNameOf, namesOf } from './names';

test.each([
  ['مریم سادات رضایی', 'مریم', 'سادات رضایی'],
  [' مریم ', 'مریم', ''],
  ['', '', ''],
])('"%s" is "%s" and "%s"', (typed, firstName, lastName) => {
  expect(namesOf(typed)).toEqual({ firstName, lastName });
  expect(fullNameOf({ firstName, lastName })).toBe(typed.trim());
});

import { toggleValue, withFilter } from './selection';

test.each([
  ['a first value', undefined, 3, [3]],
  ['one more', [3], 7, [3, 7]],
  ['one less, as an address has it', ['3', '7'], 3, ['7']],
  ['what is no list', 'true', 3, [3]],
])('toggles %s', (_, held, value, result) => expect(toggleValue(held, value)).toEqual(result));

test.each([
  ['a value', 'chat', { city: ['5'], type: 'chat' }],
  ['nothing', null, { city: ['5'] }],
  ['an empty list', [], { city: ['5'] }],
])('sets a filter to %s', (_, value, result) =>
  expect(withFilter({ type: 'phone', city: ['5'] }, 'type', value)).toEqual(result),
);

import { getUpdatedFilters, toggleValue } from './selection';

test.each([
  ['adds a first value', undefined, 3, [3]],
  ['adds a second value', [3], 7, [3, 7]],
  ['removes a value that is stored as text', ['3', '7'], 3, ['7']],
  ['replaces a value that is not a list', 'true', 3, [3]],
])('toggleValue %s', (_title, selectedValues, value, expected) =>
  expect(toggleValue(selectedValues, value)).toEqual(expected),
);

test.each([
  ['replaces the old value', 'chat', { city: ['5'], type: 'chat' }],
  ['removes the filter for null', null, { city: ['5'] }],
  ['removes the filter for an empty list', [], { city: ['5'] }],
])('getUpdatedFilters %s', (_title, value, expected) =>
  expect(getUpdatedFilters({ type: 'phone', city: ['5'] }, 'type', value)).toEqual(expected),
);

import { keysToCamelCase, keysToSnakeCase, paramNamesToSnakeCase, parseBody, serializeBody } from './keyCase';

test('keys of nested objects are converted to snake_case and back, and values stay unchanged', () => {
  const body = {
    cycleNumber: 3,
    inactive_symptoms: [1],
    days: [{ isSpotting: true, note: 'camelCase stays', at: new globalThis.Date(0) }],
    '2025-12-22': { periodFlow: null },
  };
  expect(JSON.parse(serializeBody(body) ?? '')).toEqual({
    cycle_number: 3,
    inactive_symptoms: [1],
    days: [{ is_spotting: true, note: 'camelCase stays', at: '1970-01-01T00:00:00.000Z' }],
    '2025-12-22': { period_flow: null },
  });
  expect(keysToCamelCase(keysToSnakeCase({ lastCycle: { cycleEnd: [{ pmsDays: 2 }] } }))).toEqual({
    lastCycle: { cycleEnd: [{ pmsDays: 2 }] },
  });
});

test.each([
  ['user_id', 'userId'],
  ['Title', 'title'],
  ['e-commerce home', 'eCommerceHome'],
  ['2025-12-22', '20251222'],
  ['12', '12'],
  ['alreadyCamel', 'alreadyCamel'],
])('the key %s of a response becomes %s', (responseKey, expected) => {
  expect(keysToCamelCase({ [responseKey]: 1 })).toEqual({ [expected]: 1 });
});

test('empty bodies, arrays, HTML pages, undefined bodies and query parameters', () => {
  expect(parseBody('')).toEqual({});
  expect(parseBody('[{"user_id":1}]')).toEqual([{ userId: 1 }]);
  expect(parseBody('<p>Bad gateway</p>')).toBe('<p>Bad gateway</p>');
  expect(serializeBody(undefined)).toBeUndefined();
  expect(paramNamesToSnakeCase({ categoryId: { innerName: 1 } })).toEqual({ category_id: { innerName: 1 } });
  expect(paramNamesToSnakeCase(undefined)).toEqual({});
});

import { expiryOf } from './expiry';

const NOW = '2025-12-22T08:30:00Z';

test.each([
  [-90, 'EXPIRES_IN_MINUTES', 1],
  [0.5, 'EXPIRES_IN_MINUTES', 1],
  [59.5, 'EXPIRES_IN_MINUTES', 59],
  [60, 'EXPIRES_IN_HOURS', 1],
  [61, 'EXPIRES_IN_HOURS', 2],
  [24 * 60, 'EXPIRES_IN_HOURS', 24],
])('a code with %p minutes left', (minutes, key, count) => {
  jest.useFakeTimers({ now: new Date(NOW) });
  const expiresAt = new Date(Date.now() + minutes * 60_000).toISOString();
  expect(expiryOf(expiresAt)).toEqual({ key, count });
});

import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { Date } from '@mirvela/date';
import { getExpiryTranslation } from './expiry';

test.each([
  [-90, 'EXPIRES_IN_MINUTES', 1],
  [0.5, 'EXPIRES_IN_MINUTES', 1],
  [59.5, 'EXPIRES_IN_MINUTES', 59],
  [60, 'EXPIRES_IN_HOURS', 1],
  [61, 'EXPIRES_IN_HOURS', 2],
  [24 * 60, 'EXPIRES_IN_HOURS', 24],
])('the text for a code that expires in %p minutes', (minutes, key, count) => {
  const now = Date('2025-12-22');
  jest.spyOn(FetchApi, 'getServerTime').mockReturnValue(now.valueOf());
  const expiresAt = now.add(minutes * 60, 'second').toISOString();
  expect(getExpiryTranslation(expiresAt)).toEqual({ key, count });
});

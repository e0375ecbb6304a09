import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { Date } from '@mirvela/date';

/**
 * Returns at least 1, even after the code has expired. Compares with the server's time, because the device's clock may
 * be wrong.
 */
export const getRemainingInvitationMinutes = (expiresAt: string) =>
  Math.max(1, Date(expiresAt).diff(Date(FetchApi.getServerTime()), 'minute'));

/** Returns the translation key and the number for a text such as "expires in 3 hours". */
export function getExpiryTranslation(expiresAt: string) {
  const minutes = getRemainingInvitationMinutes(expiresAt);
  return minutes < 60
    ? { key: 'EXPIRES_IN_MINUTES' as const, count: minutes }
    : { key: 'EXPIRES_IN_HOURS' as const, count: Math.ceil(minutes / 60) };
}

import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { Date } from '@mirvela/date';

/** The whole minutes for which a code still holds, by the server's clock. One that has just lapsed counts as one more. */
export const getRemainingInvitationMinutes = (expiresAt: string) =>
  Math.max(1, Date(expiresAt).diff(Date(FetchApi.getServerTime()), 'minute'));

/** How long a code still holds, as a text's key and its number. */
export function getExpiryTextKey(expiresAt: string) {
  const minutes = getRemainingInvitationMinutes(expiresAt);
  return minutes < 60
    ? { key: 'EXPIRES_IN_MINUTES' as const, count: minutes }
    : { key: 'EXPIRES_IN_HOURS' as const, count: Math.ceil(minutes / 60) };
}

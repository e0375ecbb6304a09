import { useProfileQuery } from '@mirvela/data/src/account/profile';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { URLS } from '@mirvela/data/src/client/urls';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useMemo } from 'react';

/** The account whose payments are sent, stored and checked, and the query cache with its data. */
export type SignedInAccount = { accountId: string; cache: ReturnType<typeof useQueryClient> };

const getAccountId = (profile?: AccountProfile) => profile && String(profile.accountId);

/** Check this after each request: the user may have signed out while it was running. */
export const isStillSignedIn = ({ accountId, cache }: SignedInAccount) =>
  getAccountId(cache.getQueryData<AccountProfile>([URLS.PROFILE])) === accountId;

/** Returns `undefined` until the user's profile has loaded. */
export function useSignedInAccount(): SignedInAccount | undefined {
  const accountId = getAccountId(useProfileQuery(false, true).data);
  const cache = useQueryClient();
  return useMemo(() => (accountId ? { accountId, cache } : undefined), [accountId, cache]);
}

import { useProfileQuery } from '@mirvela/data/src/account/profile';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { URLS } from '@mirvela/data/src/client/urls';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useMemo } from 'react';

/** Whose payments are meant. */
export type Payer = { account: string; cache: ReturnType<typeof useQueryClient> };

const accountOf = (profile?: AccountProfile) => profile && String(profile.accountId);

/** Whether the app still is hers: an answer may come after she has signed out. */
export const isStillSignedIn = ({ account, cache }: Payer) =>
  accountOf(cache.getQueryData<AccountProfile>([URLS.PROFILE])) === account;

/** The signed-in user, as soon as the app knows who she is. */
export function usePayer(): Payer | undefined {
  const account = accountOf(useProfileQuery(false, true).data);
  const cache = useQueryClient();
  return useMemo(() => (account ? { account, cache } : undefined), [account, cache]);
}

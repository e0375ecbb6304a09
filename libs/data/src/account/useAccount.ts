import { useState } from 'react';
import { URLS } from '../client/urls';
import { useQueryClient } from '../query/useQueryClient';
import type { AccountProfile } from './types';

/** Remembers which account was signed in when the component mounted. `isSameAccount` checks whether it still is. */
export function useAccount() {
  const { getQueryData } = useQueryClient();
  const getAccountId = () => getQueryData<AccountProfile>([URLS.PROFILE])?.accountId;
  const [accountId] = useState(getAccountId);
  return { accountId, isSameAccount: () => getAccountId() === accountId };
}

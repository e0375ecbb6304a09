import { useState } from 'react';
import { URLS } from '../client/urls';
import { useQueryClient } from '../query/useQueryClient';
import type { AccountProfile } from './types';

/** Who has opened the screen around a component, and whether the app still is hers. */
export function useAccount() {
  const { getQueryData } = useQueryClient();
  const read = () => getQueryData<AccountProfile>([URLS.PROFILE])?.accountId;
  const [accountId] = useState(read);
  return { accountId, isSameAccount: () => read() === accountId };
}

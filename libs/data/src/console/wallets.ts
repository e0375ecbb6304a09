import { PAGE_SIZE_CONSOLE } from '../client/constants';
import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { toFilterParams } from '../telehealth/toFilterParams';

/** First part of the key of every list of wallet transactions. Invalidate it to refetch all of them. */
export const TRANSACTIONS_KEY = ['console-transactions', URLS.CONSOLE_TRANSACTIONS];

/** Loads the transactions of a wallet. Always refetched when a screen opens. */
export function useConsoleTransactionsQuery(
  enabled = true,
  silent = false,
  accountId: Id,
  filters: Record<string, unknown> = {},
  pageSize = PAGE_SIZE_CONSOLE,
) {
  const filterParams = toFilterParams(filters);
  return useFetchApiQuery<unknown>({
    queryKey: [...TRANSACTIONS_KEY, String(accountId), filterParams, pageSize],
    queryFn: () =>
      FetchApi.instance.get(URLS.CONSOLE_TRANSACTIONS + encodeUrl`${accountId}/transactions/`, {
        params: { ...filterParams, limit: pageSize },
      }),
    enabled,
    silent,
    staleTime: 0,
  });
}

/** Refetches the wallet's lists with the default page size. The empty object in the key matches any filters. */
export function useInvalidateTransactions(accountId: Id) {
  const { queryClient } = useQueryClient();
  const queryKey = [...TRANSACTIONS_KEY, String(accountId), {}, PAGE_SIZE_CONSOLE];
  return { invalidate: () => queryClient.invalidateQueries({ queryKey }) };
}

/** `accountId` identifies the wallet. */
type Withdrawal = { accountId: Id; amount: number; description: string; crmDescription: string };

export const useConsoleWithdrawMutation = (onSuccess?: (response: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    mutationFn: ({ accountId, amount, description, crmDescription }: Withdrawal) =>
      FetchApi.instance.post(URLS.CONSOLE_WITHDRAW + encodeUrl`${accountId}/withdraw/`, {
        amount,
        description,
        crmDescription,
      }),
    queriesToRefetch: [TRANSACTIONS_KEY],
    onSuccess,
  });

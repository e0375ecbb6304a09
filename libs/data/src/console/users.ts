import { PAGE_SIZE_CONSOLE } from '../client/constants';
import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { toFilterParams } from '../telehealth/toFilterParams';

export function useConsoleUsersQuery(
  enabled = true,
  silent = false,
  filters: Record<string, unknown> = {},
  pageSize = PAGE_SIZE_CONSOLE,
) {
  const filterParams = toFilterParams(filters);
  return useFetchApiQuery<unknown>({
    queryKey: [URLS.CONSOLE_USERS, filterParams, pageSize],
    queryFn: () =>
      FetchApi.instance.get(URLS.CONSOLE_USERS, { params: { ...filterParams, limit: pageSize } }),
    enabled,
    silent,
  });
}

const userKey = (userId: Id) => [URLS.CONSOLE_USER, String(userId)];

export const useConsoleUserQuery = (enabled = true, silent = false, userId: Id) =>
  useFetchApiQuery<unknown>({
    queryKey: userKey(userId),
    queryFn: () => FetchApi.instance.get(URLS.CONSOLE_USER + encodeUrl`${userId}/`),
    enabled,
    silent,
  });

export function useInvalidateUser(userId: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: userKey(userId) }) };
}

export const useConsoleSmsTemplatesQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<unknown>({ queryKey: [URLS.CONSOLE_TEMPLATES_SMS], enabled, silent });

export const useConsoleSendSmsMutation = (onSuccess?: (response: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    mutationFn: (message: Record<string, unknown>) => FetchApi.instance.post(URLS.CONSOLE_SEND_SMS, message),
    onSuccess,
  });

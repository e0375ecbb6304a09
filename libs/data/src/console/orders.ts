import { PAGE_SIZE_CONSOLE } from '../client/constants';
import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { toFilterParams } from '../telehealth/toFilterParams';
import { OrderSortType } from './enums';

/** First part of the key of every order list. Invalidate it to refetch all of them. */
const ORDER_LISTS_KEY = ['console-orders', URLS.CONSOLE_ORDERS];

/** Loads the clinic's visits, which the console calls orders. Always refetched when a screen opens. */
export function useConsoleOrdersQuery(
  enabled = true,
  silent = false,
  filters: Record<string, unknown> = {},
  ordering: OrderSortType = OrderSortType.DESCEND,
  pageSize = PAGE_SIZE_CONSOLE,
) {
  const filterParams = toFilterParams(filters);
  return useFetchApiQuery<unknown>({
    queryKey: [...ORDER_LISTS_KEY, filterParams, pageSize, ordering],
    queryFn: () =>
      FetchApi.instance.get(URLS.CONSOLE_ORDERS, { params: { ...filterParams, limit: pageSize, ordering } }),
    enabled,
    silent,
    staleTime: 0,
  });
}

/** Refetches the lists with the default page size and sort order. The empty object in the key matches any filters. */
export function useInvalidateOrders() {
  const { queryClient } = useQueryClient();
  const queryKey = [...ORDER_LISTS_KEY, {}, PAGE_SIZE_CONSOLE, OrderSortType.DESCEND];
  return { invalidate: () => queryClient.invalidateQueries({ queryKey }) };
}

const getConsoleOrderKey = (reservationId: Id) => [URLS.CONSOLE_ORDERS, String(reservationId)];

export const useConsoleOrderQuery = (enabled = true, silent = false, reservationId: Id) =>
  useFetchApiQuery<unknown>({
    queryKey: getConsoleOrderKey(reservationId),
    queryFn: () => FetchApi.instance.get(URLS.CONSOLE_ORDERS + encodeUrl`${reservationId}/`),
    enabled,
    silent,
  });

export function useInvalidateOrder(reservationId: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: getConsoleOrderKey(reservationId) }) };
}

export const useConsoleVisitTypesQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<unknown>({
    queryKey: [URLS.CONSOLE_VISIT_TYPES],
    enabled,
    silent,
    keepPreviousData: true,
  });

export const useConsoleDepartmentQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<unknown>({
    queryKey: [URLS.CONSOLE_DEPARTMENT],
    enabled,
    silent,
    keepPreviousData: true,
  });

/**
 * Sends the same request as `useConsoleOrderActionMutation`, but without a body. The request is sent as soon as a
 * component that uses this hook mounts.
 */
export const useConsoleActionQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<unknown>({
    queryKey: [URLS.CONSOLE_ACTION_ORDER],
    queryFn: () => FetchApi.instance.patch(URLS.CONSOLE_ACTION_ORDER),
    enabled,
    silent,
    keepPreviousData: true,
  });

/**
 * Starts, ends, resumes or cancels a visit. The `action` object contains the visit and the kind of action, a value of
 * `ActionOrder`.
 */
export const useConsoleOrderActionMutation = (onSuccess?: (response: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    mutationFn: (action: Record<string, unknown>) =>
      FetchApi.instance.patch(URLS.CONSOLE_ACTION_ORDER, action),
    queriesToRefetch: [ORDER_LISTS_KEY, [URLS.CONSOLE_ORDERS]],
    onSuccess,
  });

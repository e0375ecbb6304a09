import { PAGE_SIZE_CONSOLE } from '../client/constants';
import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { toFilterParams } from '../telehealth/toFilterParams';
import { OrderSortType } from './enums';

/** Opens the keys of all lists. */
const LISTS = ['console-orders', URLS.CONSOLE_ORDERS];

/** The clinic's visits as the support team sees them, always refetched. */
export function useConsoleOrdersQuery(
  enabled = true,
  silent = false,
  filters: Record<string, unknown> = {},
  ordering: OrderSortType = OrderSortType.DESCEND,
  pageSize = PAGE_SIZE_CONSOLE,
) {
  const chosen = toFilterParams(filters);
  return useFetchApiQuery<unknown>({
    queryKey: [...LISTS, chosen, pageSize, ordering],
    queryFn: () =>
      FetchApi.instance.get(URLS.CONSOLE_ORDERS, { params: { ...chosen, limit: pageSize, ordering } }),
    enabled,
    silent,
    staleTime: 0,
  });
}

/** Reaches the lists of the usual size and order, whatever their filters. */
export function useInvalidateOrders() {
  const { queryClient } = useQueryClient();
  const queryKey = [...LISTS, {}, PAGE_SIZE_CONSOLE, OrderSortType.DESCEND];
  return { invalidate: () => queryClient.invalidateQueries({ queryKey }) };
}

const orderKey = (reservationId: Id) => [URLS.CONSOLE_ORDERS, String(reservationId)];

export const useConsoleOrderQuery = (enabled = true, silent = false, reservationId: Id) =>
  useFetchApiQuery<unknown>({
    queryKey: orderKey(reservationId),
    queryFn: () => FetchApi.instance.get(URLS.CONSOLE_ORDERS + path`${reservationId}/`),
    enabled,
    silent,
  });

export function useInvalidateOrder(reservationId: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: orderKey(reservationId) }) };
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

/** Asks for an action without naming one. */
export const useConsoleActionQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<unknown>({
    queryKey: [URLS.CONSOLE_ACTION_ORDER],
    queryFn: () => FetchApi.instance.patch(URLS.CONSOLE_ACTION_ORDER),
    enabled,
    silent,
    keepPreviousData: true,
  });

/** Starts, ends, resumes or cancels a visit. */
export const useConsoleOrderActionMutation = (onSuccess?: (reply: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    mutationFn: (action: Record<string, unknown>) =>
      FetchApi.instance.patch(URLS.CONSOLE_ACTION_ORDER, action),
    invalidates: [LISTS, [URLS.CONSOLE_ORDERS]],
    onSuccess,
  });

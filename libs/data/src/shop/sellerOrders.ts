import { PAGE_SIZE_SELLER } from '../client/constants';
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { toFilterParams } from '../telehealth/toFilterParams';

type Fields = Record<string, unknown>;

/** Opens the keys of all lists, whatever they are asked with. */
const LISTS = ['seller-orders'];

const detailOf = (orderId: Id) => [URLS.SELLER_ORDER_DETAIL(orderId)];

/** The orders that a seller has to send, always refetched. */
export const useSellerOrdersQuery = (
  enabled = true,
  silent = false,
  filters: Fields = {},
  pageSize = PAGE_SIZE_SELLER,
) => {
  const chosen = toFilterParams(filters);
  return useFetchApiQuery<unknown>({
    queryKey: [...LISTS, URLS.SELLER_ORDERS, chosen, pageSize],
    queryFn: () => FetchApi.instance.get(URLS.SELLER_ORDERS, { params: { ...chosen, limit: pageSize } }),
    enabled,
    silent,
    staleTime: 0,
  });
};

export function useInvalidateSellerOrders() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: LISTS }) };
}

export const useSellerOrderDetailQuery = (orderId: Id = '', enabled = true) =>
  useFetchApiQuery<unknown>({
    queryKey: detailOf(orderId),
    queryFn: ({ queryKey: [path] }) => FetchApi.instance.get(path, { keepNullValues: true }),
    enabled: enabled && Boolean(orderId),
  });

export function useInvalidateSellerOrderDetail(orderId: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: detailOf(orderId) }) };
}

export const useSellerOrderUpdateMutation = (orderId: Id) =>
  useFetchApiMutation({
    mutationFn: (order: Fields) => FetchApi.instance.put(URLS.SELLER_ORDER_DETAIL(orderId), order),
    invalidates: [detailOf(orderId), LISTS],
  });

/** The courier has taken orders along. */
export const useSellerOrderPickedUpActionMutation = (onSuccess?: (reply: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    mutationFn: (orders: Fields) => FetchApi.instance.post(URLS.SELLER_PICKED_UP_ORDERS, orders),
    invalidates: [LISTS],
    onSuccess,
  });

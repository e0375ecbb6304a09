import { PAGE_SIZE_SELLER } from '../client/constants';
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { toFilterParams } from '../telehealth/toFilterParams';

type JsonObject = Record<string, unknown>;

/** First part of the key of every order list. Invalidate it to refetch all of them. */
const ORDER_LISTS_KEY = ['seller-orders'];

const getOrderKey = (orderId: Id) => [URLS.SELLER_ORDER_DETAIL(orderId)];

/** Loads the orders that a seller has to send. Always refetched when a screen opens. */
export const useSellerOrdersQuery = (
  enabled = true,
  silent = false,
  filters: JsonObject = {},
  pageSize = PAGE_SIZE_SELLER,
) => {
  const filterParams = toFilterParams(filters);
  return useFetchApiQuery<unknown>({
    queryKey: [...ORDER_LISTS_KEY, URLS.SELLER_ORDERS, filterParams, pageSize],
    queryFn: () =>
      FetchApi.instance.get(URLS.SELLER_ORDERS, { params: { ...filterParams, limit: pageSize } }),
    enabled,
    silent,
    staleTime: 0,
  });
};

export function useInvalidateSellerOrders() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: ORDER_LISTS_KEY }) };
}

export const useSellerOrderDetailQuery = (orderId: Id = '', enabled = true) =>
  useFetchApiQuery<unknown>({
    queryKey: getOrderKey(orderId),
    queryFn: ({ queryKey: [path] }) => FetchApi.instance.get(path, { keepNullValues: true }),
    enabled: enabled && Boolean(orderId),
  });

export function useInvalidateSellerOrderDetail(orderId: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: getOrderKey(orderId) }) };
}

export const useSellerOrderUpdateMutation = (orderId: Id) =>
  useFetchApiMutation({
    mutationFn: (order: JsonObject) => FetchApi.instance.put(URLS.SELLER_ORDER_DETAIL(orderId), order),
    queriesToRefetch: [getOrderKey(orderId), ORDER_LISTS_KEY],
  });

/** Reports that a courier has picked up orders. */
export const useSellerOrderPickedUpActionMutation = (onSuccess?: (response: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    mutationFn: (orders: JsonObject) => FetchApi.instance.post(URLS.SELLER_PICKED_UP_ORDERS, orders),
    queriesToRefetch: [ORDER_LISTS_KEY],
    onSuccess,
  });

import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { MyOrdersDocument, OrderDetailsDocument, type OrderDetailsQuery } from '../documents';
import { getQueryKey } from '../graphql/requests';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlQueryOptions, useGraphqlQuery } from '../graphql/useGraphqlQuery';

/** Lists the user's orders, newest first. `status` is "confirmed", "canceled", or "" for all orders. */
export const useOrdersQuery = (status: string) =>
  useGraphqlInfiniteQuery({ query: MyOrdersDocument, variables: { status }, listKey: 'me.orders' });

const getOrderDetailsOperation = (code: string) => ({
  query: OrderDetailsDocument,
  operationName: 'OrderDetails',
  variables: { code },
});

type OnSuccess = GraphqlQueryOptions<OrderDetailsQuery, unknown>['onSuccess'];

export const useOrderDetails = (code: string, enabled = true, onSuccess?: OnSuccess) =>
  useGraphqlQuery({ ...getOrderDetailsOperation(code), enabled, onSuccess });

export function useInvalidateOrderDetails(code: string) {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () =>
      queryClient.invalidateQueries({ queryKey: getQueryKey(getOrderDetailsOperation(code)) }),
  };
}

import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { MyOrdersDocument, OrderDetailsDocument, type OrderDetailsQuery } from '../documents';
import { keyOf } from '../graphql/requests';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlQueryOptions, useGraphqlQuery } from '../graphql/useGraphqlQuery';

/** Her orders, the newest first: "confirmed" or "canceled" ones, or all with an empty status. */
export const useOrdersQuery = (status: string) =>
  useGraphqlInfiniteQuery({ query: MyOrdersDocument, variables: { status }, listKey: 'me.orders' });

const detailsOf = (code: string) => ({
  query: OrderDetailsDocument,
  operationName: 'OrderDetails',
  variables: { code },
});

type OnSuccess = GraphqlQueryOptions<OrderDetailsQuery, unknown>['onSuccess'];

export const useOrderDetails = (code: string, enabled = true, onSuccess?: OnSuccess) =>
  useGraphqlQuery({ ...detailsOf(code), enabled, onSuccess });

export function useInvalidateOrderDetails(code: string) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: keyOf(detailsOf(code)) }) };
}

/*
 * Gives React components hooks to list, inspect and change sellers' orders, built on the shared
 * GraphQL query, mutation and upload hooks. Two small functions build the list and detail
 * operations. The invalidation hooks derive their cache keys from the same functions as the
 * queries, so the two can't drift apart. The mutation hooks don't call the invalidation hooks
 * themselves, so a component that changes an order has to combine the two.
 */
import { PAGE_SIZE_SELLER } from '@mirvela/data/src/client/constants';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  ExportPodroDocument,
  ImportOrderShippingPriceDocument,
  type ImportOrderShippingPriceMutation,
  type ImportOrderShippingPriceMutationVariables,
  OrderCancelDocument,
  type OrderCancelMutation,
  OrderDetailByCodeDocument,
  type OrderFilterInput,
  OrderFulfillmentCancelDocument,
  OrderFulfillmentReturnProductsDocument,
  OrderNoteAddDocument,
  OrderNoteUpdateDocument,
  OrderShipmentStatusBulkUpdateDocument,
  type OrderShipmentStatusBulkUpdateMutation,
  type OrderShipmentStatusBulkUpdateMutationVariables,
  type OrderSortingInput,
  OrderWeightSizeUpdateDocument,
  SellerOrderListDocument,
  SendOrderToSnappBoxDocument,
  type TypedDocumentString,
} from '../documents';
import { getQueryKey } from '../graphql/requests';
import { type GraphqlUploadOptions, useGraphqlFromDataMutation } from '../graphql/useGraphqlFromDataMutation';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlMutationOptions, useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { useGraphqlQuery } from '../graphql/useGraphqlQuery';

/**
 * There is no cursor here, because the infinite query adds `after` to the variables when it
 * requests a page.
 */
const getOrderListQuery = (filter?: OrderFilterInput, sortBy?: OrderSortingInput) => ({
  query: SellerOrderListDocument,
  variables: { filter, sortBy, first: PAGE_SIZE_SELLER },
});

/**
 * The filter and the sort order are part of the query key, so each combination has its own cached
 * list. `listKey` names the field of the response that contains the list.
 */
export const useSellerOrdersQuery = (filter?: OrderFilterInput, sortBy?: OrderSortingInput, enabled = true) =>
  useGraphqlInfiniteQuery({ ...getOrderListQuery(filter, sortBy), listKey: 'orders', enabled });

/** This key contains no variables, so it matches the lists of all filters and sort orders. */
const ORDER_LISTS_KEY = getQueryKey(getOrderListQuery()).slice(0, 2);

export function useInvalidateSellerOrders() {
  const { queryClient } = useQueryClient();
  // React Query compares keys by their beginning. A list key consists of operation name, query
  // text and variables, so the first two parts match the unfiltered list as well as the one for `{
  // search: 'a' }`. Lists in use are refetched at once.
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: ORDER_LISTS_KEY }) };
}

/**
 * The operation name is part of the query key. The query and its invalidation must both take it
 * from here, because a key without it wouldn't match.
 */
const getOrderDetailOperation = (code: string) => ({
  query: OrderDetailByCodeDocument,
  operationName: 'OrderDetailByCode',
  variables: { code },
});

/**
 * Without a code the query stays idle even if `enabled` is true, so a component can call this hook
 * before it knows the code.
 */
export const useSellerOrderDetailQuery = (code: string, enabled = true) =>
  useGraphqlQuery({ ...getOrderDetailOperation(code), enabled: enabled && Boolean(code) });

export function useInvalidateSellerOrderDetail(code: string) {
  const { queryClient } = useQueryClient();
  return {
    // The key includes the code, so invalidating order '2' leaves the cached details of order '1'
    // untouched.
    invalidate: () => queryClient.invalidateQueries({ queryKey: getQueryKey(getOrderDetailOperation(code)) }),
  };
}

export const useSellerOrderWeightSizeUpdateMutation = () =>
  useGraphqlMutation({ query: OrderWeightSizeUpdateDocument, operationName: 'OrderWeightSizeUpdate' });

export const useSellerOrderShipmentStatusBulkUpdate = (
  onSuccess?: GraphqlMutationOptions<
    OrderShipmentStatusBulkUpdateMutation,
    OrderShipmentStatusBulkUpdateMutationVariables
  >['onSuccess'],
) =>
  useGraphqlMutation({
    query: OrderShipmentStatusBulkUpdateDocument,
    operationName: 'OrderShipmentStatusBulkUpdate',
    onSuccess,
  });

export const useSellerOrderFulfillmentReturnProductsMutation = () =>
  useGraphqlMutation({
    query: OrderFulfillmentReturnProductsDocument,
    operationName: 'OrderFulfillmentReturnProducts',
  });

/**
 * `id` is optional because the hook can supply it through `defaultVariables`. One of the two
 * places has to provide it.
 */
type CancelVariables = { id?: string };

/** Cancels the order with this id. A different `id` can be passed to `mutate`. */
export const useOrderCancelMutation = (
  id?: string,
  onSuccess?: GraphqlMutationOptions<OrderCancelMutation, CancelVariables>['onSuccess'],
) =>
  useGraphqlMutation({
    query: OrderCancelDocument as TypedDocumentString<OrderCancelMutation, CancelVariables>,
    defaultVariables: { id },
    onSuccess,
  });

export const useFulfillmentCancelMutation = () =>
  useGraphqlMutation({ query: OrderFulfillmentCancelDocument, operationName: 'OrderFulfillmentCancel' });

export const useOrderAddNoteMutation = () =>
  useGraphqlMutation({ query: OrderNoteAddDocument, operationName: 'OrderNoteAdd' });

export const useOrderUpdateNoteMutation = () =>
  useGraphqlMutation({ query: OrderNoteUpdateDocument, operationName: 'OrderNoteUpdate' });

export const useSellerSendToSnappBoxMutation = () =>
  useGraphqlMutation({ query: SendOrderToSnappBoxDocument, operationName: 'SendOrderToSnappBox' });

/**
 * Exports orders to a file for Podro, a delivery company. This is a mutation, not a query, because the server creates a
 * new file with each request.
 */
export const useExportPodroMutation = () =>
  useGraphqlMutation({ query: ExportPodroDocument, operationName: 'ExportPodro' });

type ShippingPriceUploadOptions = GraphqlUploadOptions<
  ImportOrderShippingPriceMutation,
  ImportOrderShippingPriceMutationVariables
>;

/**
 * `fileProperty` is the name of the variable that holds the file. With 'file', the caller passes
 * `{ file }` to `mutate`.
 */
export const useOrderShippingBulkUpdateMutation = (
  fileProperty: ShippingPriceUploadOptions['fileProperty'],
  onUploadProgress?: ShippingPriceUploadOptions['onUploadProgress'],
) => useGraphqlFromDataMutation({ query: ImportOrderShippingPriceDocument, fileProperty, onUploadProgress });

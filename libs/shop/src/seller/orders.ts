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
import { keyOf } from '../graphql/requests';
import { type GraphqlUploadOptions, useGraphqlFromDataMutation } from '../graphql/useGraphqlFromDataMutation';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlMutationOptions, useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { useGraphqlQuery } from '../graphql/useGraphqlQuery';

const listOf = (filter?: OrderFilterInput, sortBy?: OrderSortingInput) => ({
  query: SellerOrderListDocument,
  variables: { filter, sortBy, first: PAGE_SIZE_SELLER },
});

export const useSellerOrdersQuery = (filter?: OrderFilterInput, sortBy?: OrderSortingInput, enabled = true) =>
  useGraphqlInfiniteQuery({ ...listOf(filter, sortBy), listKey: 'orders', enabled });

const ALL_LISTS = keyOf(listOf()).slice(0, 2);

/** Reaches the lists of every filter and order. */
export function useInvalidateSellerOrders() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: ALL_LISTS }) };
}

const detailOf = (code: string) => ({
  query: OrderDetailByCodeDocument,
  operationName: 'OrderDetailByCode',
  variables: { code },
});

export const useSellerOrderDetailQuery = (code: string, enabled = true) =>
  useGraphqlQuery({ ...detailOf(code), enabled: enabled && Boolean(code) });

export function useInvalidateSellerOrderDetail(code: string) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: keyOf(detailOf(code)) }) };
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

type Cancellation = { id?: string };

/** Cancels the order of this id, unless the call names another one. */
export const useOrderCancelMutation = (
  id?: string,
  onSuccess?: GraphqlMutationOptions<OrderCancelMutation, Cancellation>['onSuccess'],
) =>
  useGraphqlMutation({
    query: OrderCancelDocument as TypedDocumentString<OrderCancelMutation, Cancellation>,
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

/** The server writes a new file with each call. */
export const useExportPodroMutation = () =>
  useGraphqlMutation({ query: ExportPodroDocument, operationName: 'ExportPodro' });

type ShippingPrices = GraphqlUploadOptions<
  ImportOrderShippingPriceMutation,
  ImportOrderShippingPriceMutationVariables
>;

export const useOrderShippingBulkUpdateMutation = (
  fileProperty: ShippingPrices['fileProperty'],
  onUploadProgress?: ShippingPrices['onUploadProgress'],
) => useGraphqlFromDataMutation({ query: ImportOrderShippingPriceDocument, fileProperty, onUploadProgress });

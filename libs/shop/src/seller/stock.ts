/*
 * Gives React components hooks to read a seller's products and warehouses and to change stock by
 * uploading files. The product queries send the default channel as a variable, which also makes it
 * part of their cache keys. The uploads go through the form data mutation, which reports progress
 * to an optional callback.
 */
import { PAGE_SIZE_SELLER } from '@mirvela/data/src/client/constants';
import { DEFAULT_CHANNEL } from '../client';
import {
  BatchBulkCreateDocument,
  type BatchBulkCreateMutation,
  type BatchBulkCreateMutationVariables,
  InventoryBulkUpdateDocument,
  SellerProductDetailsDocument,
  type SellerProductDetailsQuery,
  SellerProductsListDocument,
  WarehousesDocument,
} from '../documents';
import { type GraphqlUploadOptions, useGraphqlFromDataMutation } from '../graphql/useGraphqlFromDataMutation';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlQueryOptions, useGraphqlQuery } from '../graphql/useGraphqlQuery';

const channel = DEFAULT_CHANNEL;

export const useSellerProductsQuery = ({ search }: { search?: string }, enabled = true) =>
  useGraphqlInfiniteQuery({
    query: SellerProductsListDocument,
    variables: { channel, first: PAGE_SIZE_SELLER, search },
    listKey: 'products',
    enabled,
  });

/**
 * `staleTime` is in milliseconds: a component that mounts within 200 ms of the last fetch reuses
 * the result, and a later one fetches again.
 */
export const useSellerProductDetails = (
  id: string,
  enabled = true,
  onSuccess?: GraphqlQueryOptions<SellerProductDetailsQuery, unknown>['onSuccess'],
) =>
  useGraphqlQuery({
    query: SellerProductDetailsDocument,
    operationName: 'SellerProductDetails',
    variables: { id, channel },
    enabled,
    onSuccess,
    staleTime: 200,
  });

/** Returns only the first ten warehouses, because the server can't return further pages of this list. */
export const useWarehouseListQuery = (enabled = true) =>
  useGraphqlInfiniteQuery({
    query: WarehousesDocument,
    variables: { first: PAGE_SIZE_SELLER },
    listKey: 'warehouses',
    enabled,
  });

/**
 * Describes the options of both uploads below, so a change to the variables of the batch mutation
 * also changes which `fileProperty` the inventory upload accepts.
 */
type BatchUploadOptions = GraphqlUploadOptions<BatchBulkCreateMutation, BatchBulkCreateMutationVariables>;

/**
 * `fileProperty` must be the name under which the caller passes the file to `mutate`.
 */
export const useBatchBulkCreateMutation = (
  fileProperty: BatchUploadOptions['fileProperty'],
  onUploadProgress?: BatchUploadOptions['onUploadProgress'],
) =>
  useGraphqlFromDataMutation({
    query: BatchBulkCreateDocument,
    operationName: 'BatchBulkCreate',
    fileProperty,
    onUploadProgress,
  });

export const useInventoryBulkUpdateMutation = (
  fileProperty: BatchUploadOptions['fileProperty'],
  onUploadProgress?: BatchUploadOptions['onUploadProgress'],
) => useGraphqlFromDataMutation({ query: InventoryBulkUpdateDocument, fileProperty, onUploadProgress });

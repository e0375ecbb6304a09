import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { DEFAULT_CHANNEL } from '../client';
import {
  PlpBrandDocument,
  PlpCategoryDocument,
  PlpCollectionDocument,
  type ProductDetailFragment,
  ProductDetailsDocument,
  type ProductDetailsQuery,
  type ProductOrder,
  ProductsListDocument,
} from '../documents';
import { getQueryKey } from '../graphql/requests';
import { useGraphqlInfiniteQuery } from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlQueryOptions, useGraphqlQuery } from '../graphql/useGraphqlQuery';

/** A product with only the fields that lists show. Use `useProductDetails` to fetch all of its fields. */
export type ProductDetail = ProductDetailFragment;

const channel = DEFAULT_CHANNEL;

export const getProductDetailsOperation = (id: string) => ({
  query: ProductDetailsDocument,
  operationName: 'ProductDetails',
  variables: { id, channel },
});

/** Start of the query keys of all product details. Use it to invalidate all products at once. */
export const PRODUCT_DETAILS_KEY = [getProductDetailsOperation('').operationName];

type OnSuccess = GraphqlQueryOptions<ProductDetailsQuery, unknown>['onSuccess'];

export const useProductDetails = (id: string, enabled = true, onSuccess?: OnSuccess) =>
  useGraphqlQuery({ ...getProductDetailsOperation(id), enabled, onSuccess, staleTime: 200 });

export function useInvalidateProductDetails(id: string) {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () =>
      queryClient.invalidateQueries({ queryKey: getQueryKey(getProductDetailsOperation(id)) }),
  };
}

export const useCollectionProductsQuery = (collectionId: string, order?: ProductOrder, enabled = true) =>
  useGraphqlInfiniteQuery({
    query: PlpCollectionDocument,
    variables: { collectionId, order, channel },
    listKey: 'collection.products',
    enabled,
  });

export const useCategoryProductsQuery = (categoryId: string, order?: ProductOrder, enabled = true) =>
  useGraphqlInfiniteQuery({
    query: PlpCategoryDocument,
    variables: { categoryId, order, channel },
    listKey: 'category.products',
    enabled,
  });

export const useBrandProductsQuery = (brandId: string, order?: ProductOrder, enabled = true) =>
  useGraphqlInfiniteQuery({
    query: PlpBrandDocument,
    variables: { brandId, order, channel },
    listKey: 'products',
    enabled,
  });

type SearchOptions = { search?: string; after?: string; before?: string };

/** Fetches all products, 20 per page. Setting `after` disables paging, because it replaces the cursor of every page. */
export const useAllProductsQuery = (enabled = true, { search, after, before }: SearchOptions = {}) =>
  useGraphqlInfiniteQuery({
    query: ProductsListDocument,
    variables: { channel, first: 20, after, search, before },
    listKey: 'products',
    enabled,
  });

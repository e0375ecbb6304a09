/*
 * Loads product details and the product lists of categories, collections and brands for pages
 * rendered on a server. Details come from two queries, one that may be cached for a day and one
 * for current values, and are merged into one result. The lists are infinite queries that differ
 * in their document and in the path at which the response contains the products.
 */
import { DEFAULT_CHANNEL } from '../client';
import {
  PlpBrandBySlugDocument,
  PlpBrandDocument,
  PlpCategoryDocument,
  PlpCollectionDocument,
  ProductDetailsCachedDocument,
  type ProductDetailsCachedQuery,
  ProductDetailsRealtimeDocument,
  type ProductDetailsRealtimeQuery,
  type ProductOrder,
} from '../documents';
import type { GraphqlQueryOptions } from '../graphql/useGraphqlQuery';
import { useSaleorPrefetchGraphqlQuery, useSaleorSSRInfiniteQuery, useSaleorSSRQuery } from './queries';

const channelVariables = { channel: DEFAULT_CHANNEL, isRestricted: true };
/**
 * 24 × 60 × 60 seconds.
 */
const ONE_DAY_SECONDS = 86_400;

/** Merges the cached product with its current stock and prices, which must not come from a cache. */
function mergeProductParts(
  cachedPart?: ProductDetailsCachedQuery | null,
  realtimePart?: ProductDetailsRealtimeQuery | null,
) {
  // Undefined means that nothing has loaded yet. A loaded response without a product gives an
  // object whose `product` is empty instead.
  if (!cachedPart && !realtimePart) return undefined;
  // The current part comes last, so its values win. `{ id: '1', name: 'a' }` and `{ id: '1',
  // variants: [] }` give `{ id: '1', name: 'a', variants: [] }`. The merge is shallow: a field
  // that both parts contain is taken whole from the current one.
  const product = (cachedPart?.product || realtimePart?.product) && {
    ...cachedPart?.product,
    ...realtimePart?.product,
  };
  return { product };
}

/**
 * `data` can contain just one of the two parts while the other is loading or has failed, so wait
 * for `isSuccess` before relying on the full product. `onSuccess` belongs to the cached query and
 * doesn't receive the current values.
 */
export function useServerProductDetails(
  id: string,
  enabled = true,
  onSuccess?: GraphqlQueryOptions<ProductDetailsCachedQuery, unknown>['onSuccess'],
) {
  const variables = { id, ...channelVariables };
  const cachedQuery = useSaleorPrefetchGraphqlQuery({
    query: ProductDetailsCachedDocument,
    variables,
    serverCacheTtl: ONE_DAY_SECONDS,
    enabled,
    onSuccess,
  });
  const realtimeQuery = useSaleorSSRQuery({ query: ProductDetailsRealtimeDocument, variables, enabled });
  return {
    data: mergeProductParts(cachedQuery.data, realtimeQuery.data),
    isLoading: cachedQuery.isLoading || realtimeQuery.isLoading,
    isError: cachedQuery.isError || realtimeQuery.isError,
    isSuccess: cachedQuery.isSuccess && realtimeQuery.isSuccess,
    // Resolves to a pair of results, the cached part first.
    refetch: () => Promise.all([cachedQuery.refetch(), realtimeQuery.refetch()]),
  };
}

/**
 * `first` is the page size and also part of the query key, so lists with different page sizes are
 * cached separately.
 */
export const useServerCategoryProductsQuery = (
  categoryId?: string,
  categorySlug?: string,
  order?: ProductOrder,
  first = 10,
  enabled = true,
) =>
  useSaleorSSRInfiniteQuery({
    query: PlpCategoryDocument,
    variables: { categoryId, categorySlug, order, first, ...channelVariables },
    listKey: 'category.products',
    refetchOnWindowFocus: false,
    enabled,
  });

export const useServerCollectionProductsQuery = (slug: string, order?: ProductOrder, enabled = true) =>
  useSaleorSSRInfiniteQuery({
    query: PlpCollectionDocument,
    variables: { order, slug, ...channelVariables },
    listKey: 'collection.products',
    refetchOnWindowFocus: false,
    enabled,
  });

/** Finds the brand by `brandSlug`, or by `brandId` if there is no slug. */
export function useServerBrandProductsQuery(
  brandId?: string,
  brandSlug?: string,
  order?: ProductOrder,
  enabled = true,
) {
  const variables = { brandId, brandSlug, order, ...channelVariables };
  // The cast lets both documents share one call. It relies on both responses having their list
  // under `products`.
  return useSaleorSSRInfiniteQuery({
    query: brandSlug ? PlpBrandBySlugDocument : (PlpBrandDocument as typeof PlpBrandBySlugDocument),
    variables,
    listKey: 'products',
    refetchOnWindowFocus: false,
    enabled,
  });
}

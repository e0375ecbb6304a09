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

const shown = { channel: DEFAULT_CHANNEL, isRestricted: true };
const DAY = 86_400;

/** The parts that change seldom, and over them the stock and the prices of now. */
function together(seldom?: ProductDetailsCachedQuery | null, now?: ProductDetailsRealtimeQuery | null) {
  if (!seldom && !now) return undefined;
  const product = (seldom?.product || now?.product) && { ...seldom?.product, ...now?.product };
  return { product };
}

export function useServerProductDetails(
  id: string,
  enabled = true,
  onSuccess?: GraphqlQueryOptions<ProductDetailsCachedQuery, unknown>['onSuccess'],
) {
  const variables = { id, ...shown };
  const seldom = useSaleorPrefetchGraphqlQuery({
    query: ProductDetailsCachedDocument,
    variables,
    serverCacheTtl: DAY,
    enabled,
    onSuccess,
  });
  const now = useSaleorSSRQuery({ query: ProductDetailsRealtimeDocument, variables, enabled });
  return {
    data: together(seldom.data, now.data),
    isLoading: seldom.isLoading || now.isLoading,
    isError: seldom.isError || now.isError,
    isSuccess: seldom.isSuccess && now.isSuccess,
    refetch: () => Promise.all([seldom.refetch(), now.refetch()]),
  };
}

export const useServerCategoryProductsQuery = (
  categoryId?: string,
  categorySlug?: string,
  order?: ProductOrder,
  first = 10,
  enabled = true,
) =>
  useSaleorSSRInfiniteQuery({
    query: PlpCategoryDocument,
    variables: { categoryId, categorySlug, order, first, ...shown },
    listKey: 'category.products',
    refetchOnWindowFocus: false,
    enabled,
  });

export const useServerCollectionProductsQuery = (slug: string, order?: ProductOrder, enabled = true) =>
  useSaleorSSRInfiniteQuery({
    query: PlpCollectionDocument,
    variables: { order, slug, ...shown },
    listKey: 'collection.products',
    refetchOnWindowFocus: false,
    enabled,
  });

/** Found by its slug where there is one. */
export function useServerBrandProductsQuery(
  brandId?: string,
  brandSlug?: string,
  order?: ProductOrder,
  enabled = true,
) {
  const variables = { brandId, brandSlug, order, ...shown };
  return useSaleorSSRInfiniteQuery({
    query: brandSlug ? PlpBrandBySlugDocument : (PlpBrandDocument as typeof PlpBrandBySlugDocument),
    variables,
    listKey: 'products',
    refetchOnWindowFocus: false,
    enabled,
  });
}

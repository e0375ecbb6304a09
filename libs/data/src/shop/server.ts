import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { useServerPrefetchQuery } from '../query/serverPrefetch';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import type { ItemsSortType } from '../telehealth/enums';
import type { ProductReview, ProductReviewList } from './reviews';
import type { ShippingMethodMetadata } from './shippingMethods';

export {
  useActiveSearchBanners as useServerActiveSearchBanners,
  usePopularSearches as useServerPopularSearches,
  useProductSearchQuery as useServerProductSearchQuery,
  useSearchFacets as useServerSearchFacets,
} from './search';

export const useServerShippingMethodMetadataQuery = (enabled = true) =>
  useServerPrefetchQuery<ShippingMethodMetadata[]>({
    queryKey: [URLS.SHIPPING_METHOD_METADATA],
    enabled,
    serverCacheTtl: 1800,
  });

export function useServerProductReviewsQuery(productId: Id, sort: ItemsSortType, enabled = true) {
  const path = URLS.E_COMMERCE_PRODUCT_REVIEWS(productId);
  return useFetchApiInfiniteQuery<ProductReview, ProductReviewList>({
    queryKey: [path, String(productId), sort],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(path, { params: { sort, ...pageParam }, serverCacheTtl: 86_400 }),
    enabled,
  });
}

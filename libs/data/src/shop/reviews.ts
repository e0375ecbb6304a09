import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import type { ItemsSortType } from '../telehealth/enums';

/** What a buyer says of a product. */
export type ProductReview = {
  /** May be empty. */
  username?: string;
  createdAt: string;
  /** From 0 to 5, also in between. */
  rating: number;
  review: string;
};

export type ProductReviewList = PagedList<ProductReview> & {
  reviewCount?: number;
  /** She has bought it and may say what she thinks, by this survey and for this variant of that order. */
  canReview?: boolean;
  surveySlug?: string;
  myOrderCode?: string;
  myVariantId?: string;
};

export function useProductReviewsQuery(productId: Id, sort: ItemsSortType, enabled = true) {
  const path = URLS.E_COMMERCE_PRODUCT_REVIEWS(productId);
  return useFetchApiInfiniteQuery<ProductReview, ProductReviewList>({
    queryKey: [path, String(productId), sort],
    queryFn: ({ pageParam }) => FetchApi.instance.get(path, { params: { sort, ...pageParam } }),
    enabled,
    // In another order the list would collapse until that has come, and the page would jump.
    keepPreviousData: true,
  });
}

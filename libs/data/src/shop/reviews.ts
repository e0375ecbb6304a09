import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import type { ItemsSortType } from '../telehealth/enums';

export type ProductReview = {
  /** May be empty. */
  username?: string;
  createdAt: string;
  /** From 0 to 5, with decimals. */
  rating: number;
  review: string;
};

export type ProductReviewList = PagedList<ProductReview> & {
  reviewCount?: number;
  /**
   * The user has bought the product and may review it. The next three fields name the survey for the review, the order
   * and the ordered variant.
   */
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
    // Without this, the list would be empty while it loads in another sort order, and the page would jump.
    keepPreviousData: true,
  });
}

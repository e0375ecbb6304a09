import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';

export type OrderReview = { review: string; variantId: string; productId: string; rating: number };

type ReviewRequest = { orderCode: string; review: OrderReview };

export function useAddReviewMutation(
  onSuccess?: (response: ApiResponse<unknown>) => void,
  onError?: (error: unknown) => void,
) {
  const { queryClient } = useQueryClient();
  return useFetchApiMutation({
    mutationFn: ({ orderCode, review }: ReviewRequest) =>
      FetchApi.instance.post(URLS.E_COMMERCE_ADD_REVIEW(orderCode), review),
    onSuccess,
    onError,
    onSettled: (_response, _error, { review: { productId } }) =>
      queryClient.invalidateQueries({ queryKey: [URLS.E_COMMERCE_PRODUCT_REVIEWS(productId)] }),
  });
}

import type { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { MyOrdersDocument } from '../documents';
import { BASKET_QUERY_KEY } from './useCheckoutQuery';

/**
 * Call this after a payment. It removes the paid basket from the cache and refetches the order list, which has a new
 * order.
 */
export function clearPaidBasket(queryClient: ReturnType<typeof useQueryClient>['queryClient']) {
  queryClient.resetQueries({ queryKey: BASKET_QUERY_KEY });
  queryClient.invalidateQueries({ queryKey: [undefined, MyOrdersDocument.toString()] });
}

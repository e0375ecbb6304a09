import type { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { MyOrdersDocument } from '../documents';
import { CHECKOUT_KEY } from './useCheckoutQuery';

/** A basket that has become an order is shown nowhere any more, and her orders have one more. */
export function clearPaidBasket(queryClient: ReturnType<typeof useQueryClient>['queryClient']) {
  queryClient.resetQueries({ queryKey: CHECKOUT_KEY });
  queryClient.invalidateQueries({ queryKey: [undefined, MyOrdersDocument.toString()] });
}

import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { MyOrdersDocument } from '../documents';
import { useCheckoutCache } from './useCheckoutCache';

/** A basket that has become an order is shown nowhere any more, and her orders have one more. */
export function usePaidBasket() {
  const { queryClient } = useQueryClient();
  const { forget } = useCheckoutCache();
  return () => {
    forget();
    queryClient.invalidateQueries({ queryKey: [undefined, MyOrdersDocument.toString()] });
  };
}

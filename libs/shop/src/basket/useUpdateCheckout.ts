import { type CheckoutChanges, mergeCheckout } from './checkout';
import { useCheckoutCache } from './useCheckoutCache';

/** Returns a function that merges changes, such as a new total price, into the cached basket. It sends no request. */
export function useUpdateCheckout() {
  const { updateCheckout } = useCheckoutCache();
  const mergeIntoCachedCheckout = (changes?: CheckoutChanges) =>
    changes && updateCheckout((checkout) => mergeCheckout(checkout, changes));
  return { callback: mergeIntoCachedCheckout };
}

export function useRemoveCheckoutLine() {
  const { updateCheckout } = useCheckoutCache();
  const removeCachedLine = (lineId?: string) =>
    updateCheckout((checkout) => {
      checkout.lines = checkout.lines.filter(({ id }) => id !== lineId);
    });
  return { callback: removeCachedLine };
}

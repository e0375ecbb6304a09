import { type CheckoutChanges, mergeCheckout } from './checkout';
import { useCheckoutCache } from './useCheckoutCache';

/** Returns a `callback` that merges changes, such as a new total price, into the cached basket. It sends no request. */
export function useUpdateCheckout() {
  const { updateCheckout } = useCheckoutCache();
  return {
    callback: (changes?: CheckoutChanges) =>
      changes && updateCheckout((checkout) => mergeCheckout(checkout, changes)),
  };
}

export function useRemoveCheckoutLine() {
  const { updateCheckout } = useCheckoutCache();
  return {
    callback: (lineId?: string) =>
      updateCheckout((checkout) => {
        checkout.lines = checkout.lines.filter(({ id }) => id !== lineId);
      }),
  };
}

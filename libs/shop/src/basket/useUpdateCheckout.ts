import { type CheckoutChanges, mergeCheckout } from './checkout';
import { useCheckoutCache } from './useCheckoutCache';

/** Returns a `callback` that merges changes, such as a new total price, into the cached basket. It sends no request. */
export function useUpdateCheckout() {
  const { update } = useCheckoutCache();
  return {
    callback: (changes?: CheckoutChanges) =>
      changes && update((checkout) => mergeCheckout(checkout, changes)),
  };
}

export function useRemoveCheckoutLine() {
  const { update } = useCheckoutCache();
  return {
    callback: (lineId?: string) =>
      update((checkout) => {
        checkout.lines = checkout.lines.filter(({ id }) => id !== lineId);
      }),
  };
}

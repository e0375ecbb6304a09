import { type CheckoutPart, mergeCheckout } from './checkout';
import { useCheckoutCache } from './useCheckoutCache';

/** Writes a part into the cached basket, such as a new total. */
export function useUpdateCheckout() {
  const { edit } = useCheckoutCache();
  return { callback: (part?: CheckoutPart) => part && edit((checkout) => mergeCheckout(checkout, part)) };
}

export function useRemoveCheckoutLine() {
  const { edit } = useCheckoutCache();
  return {
    callback: (lineId?: string) =>
      edit((checkout) => {
        checkout.lines = checkout.lines.filter(({ id }) => id !== lineId);
      }),
  };
}

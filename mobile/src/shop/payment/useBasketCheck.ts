import { showAmountChangedToast } from '@mirvela/payment/src/isInvoiceUnchanged';
import { useCheckoutCache } from '@mirvela/shop/src/basket/useCheckoutCache';
import { getInvoiceInputs } from '../steps/useBasketInvoice';
import { useLinesCheck } from '../steps/useLinesCheck';

/** Checks before a payment that the basket hasn't changed since the user saw it. */
export function useBasketCheck() {
  const { checkLines } = useLinesCheck();
  const { getCachedCheckout: getBasket } = useCheckoutCache();
  const getBasketContents = () => JSON.stringify(getInvoiceInputs(getBasket()));
  return {
    /** Returns a text that changes with the products and quantities in the basket. */
    getBasketContents,
    async isBasketUnchanged(seenContents: string) {
      if (!(await checkLines())) return false;
      const isUnchanged = getBasketContents() === seenContents;
      if (!isUnchanged && getBasket()?.lines.length) showAmountChangedToast();
      return isUnchanged;
    },
  };
}

import { showAmountChangedToast } from '@mirvela/payment/src/checkInvoiceUnchanged';
import { useBasketCache } from '@mirvela/shop/src/basket/useBasketCache';
import { useAvailabilityCheck } from '../steps/useAvailabilityCheck';
import { getInvoiceInputs } from '../steps/useBasketInvoice';

/** Checks before a payment that the basket hasn't changed since the user saw it. */
export function useBasketCheck() {
  const { checkAvailability } = useAvailabilityCheck();
  const { getCachedBasket: getBasket } = useBasketCache();
  const getBasketContents = () => JSON.stringify(getInvoiceInputs(getBasket()));
  return {
    /** Returns a text that changes with the products and quantities in the basket. */
    getBasketContents,
    async isBasketUnchanged(seenContents: string) {
      if (!(await checkAvailability())) return false;
      const isUnchanged = getBasketContents() === seenContents;
      if (!isUnchanged && getBasket()?.lines.length) showAmountChangedToast();
      return isUnchanged;
    },
  };
}

import { showAmountChangedToast } from '@mirvela/payment/src/refetchAndCompareInvoice';
import { useBasketCache } from '@mirvela/shop/src/basket/useBasketCache';
import { useAvailabilityCheck } from '../steps/useAvailabilityCheck';
import { getBasketIdAndContents } from '../steps/useBasketInvoice';

/** Checks before a payment that the basket hasn't changed since the user saw it. */
export function useBasketUnchangedCheck() {
  const { checkAvailability } = useAvailabilityCheck();
  const { getCachedBasket } = useBasketCache();
  const getBasketContents = () => JSON.stringify(getBasketIdAndContents(getCachedBasket()));
  return {
    /** Returns a text that changes with the products and quantities in the basket. */
    getBasketContents,
    async isBasketUnchanged(contentsShownToUser: string) {
      if (!(await checkAvailability())) return false;
      const isUnchanged = getBasketContents() === contentsShownToUser;
      if (!isUnchanged && getCachedBasket()?.lines.length) showAmountChangedToast();
      return isUnchanged;
    },
  };
}

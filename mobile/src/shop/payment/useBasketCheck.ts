import { showAmountChangedToast } from '@mirvela/payment/src/isInvoiceUnchanged';
import { useCheckoutCache } from '@mirvela/shop/src/basket/useCheckoutCache';
import { getInvoiceInputs } from '../steps/useBasketInvoice';
import { useLinesCheck } from '../steps/useLinesCheck';

/** Whether a basket can be paid for as she has seen it. */
export function useBasketCheck() {
  const { check } = useLinesCheck();
  const { read } = useCheckoutCache();
  const contents = () => JSON.stringify(getInvoiceInputs(read()));
  return {
    /** What lies in it now. */
    contents,
    async check(shown: string) {
      if (!(await check())) return false;
      const isSame = contents() === shown;
      if (!isSame && read()?.lines.length) showAmountChangedToast();
      return isSame;
    },
  };
}

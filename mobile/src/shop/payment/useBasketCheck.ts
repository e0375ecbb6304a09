import { tellOfChange } from '@mirvela/payment/src/costsAsShown';
import { useCheckoutCache } from '@mirvela/shop/src/basket/useCheckoutCache';
import { invoicedOf } from '../steps/useBasketInvoice';
import { useLinesCheck } from '../steps/useLinesCheck';

/** Whether a basket can be paid for as she has seen it. */
export function useBasketCheck() {
  const { check } = useLinesCheck();
  const { read } = useCheckoutCache();
  const contents = () => JSON.stringify(invoicedOf(read()));
  return {
    /** What lies in it now. */
    contents,
    async check(shown: string) {
      if (!(await check())) return false;
      const isSame = contents() === shown;
      if (!isSame && read()?.lines.length) tellOfChange();
      return isSame;
    },
  };
}

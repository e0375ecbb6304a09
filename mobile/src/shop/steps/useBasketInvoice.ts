import type { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { useCheckoutInvoice } from '@mirvela/data/src/shop/invoice';
import type { Basket } from '@mirvela/shop/src/basket/basket';
import { useBasketValue } from '@mirvela/shop/src/basket/useCheckoutQuery';

/** Returns the parts of a basket that affect its price. When they change, a new invoice is needed. */
export const getBasketIdAndContents = (basket?: Basket) => ({
  id: basket?.id,
  contents: basket?.lines.map(({ id, quantity }) => `${id}:${quantity}`).join(),
});

/** Loads the invoice of the basket. Components that call this with the same parameters share one request. */
export function useBasketInvoice(
  invoiceType: CheckoutSummaryType,
  discountCode?: string,
  walletParameters?: string[],
  enabled = true,
) {
  const { id, contents } = useBasketValue(getBasketIdAndContents) ?? {};
  const paymentMethod = undefined;
  const alwaysRefetch = true;
  return useCheckoutInvoice(
    id,
    invoiceType,
    discountCode,
    walletParameters,
    paymentMethod,
    enabled,
    alwaysRefetch,
    contents,
  );
}

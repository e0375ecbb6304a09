import type { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { useCheckoutInvoice } from '@mirvela/data/src/shop/invoice';
import type { Checkout } from '@mirvela/shop/src/basket/checkout';
import { useCheckoutValue } from '@mirvela/shop/src/basket/useCheckoutQuery';

/** What the amounts of a basket follow from, as far as the app knows it. */
export const getInvoiceInputs = (checkout?: Checkout) => ({
  id: checkout?.id,
  contents: checkout?.lines.map(({ id, quantity }) => `${id}:${quantity}`).join(),
});

/** What the basket that a screen has loaded costs. All who ask for the same share one reading. */
export function useBasketInvoice(
  page: CheckoutSummaryType,
  discountCode?: string,
  paymentParameter?: string[],
  enabled = true,
) {
  const { id, contents } = useCheckoutValue(getInvoiceInputs) ?? {};
  return useCheckoutInvoice(id, page, discountCode, paymentParameter, undefined, enabled, true, contents);
}

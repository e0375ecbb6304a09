import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { CheckoutSummary } from '../payment/types';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { CheckoutSummaryType } from './enums';

/**
 * Returns the path without its query. The keys of all invoices of a basket start with it, so they can be reset
 * together.
 */
const removeQueryString = (path: string) => path.split('?')[0];

/**
 * Loads a basket's invoice for one step of the checkout. `checkoutId` is the basket's id. `basketVersion` is a text
 * that changes with the items in the basket. It is part of the query key, so that old amounts are never shown after the
 * basket has changed.
 */
export function useCheckoutInvoice(
  checkoutId = '',
  checkoutStep: CheckoutSummaryType,
  discountCode?: string,
  walletParameterNames?: string[],
  paymentMethod?: string,
  enabled = true,
  alwaysRefetch = false,
  basketVersion?: string,
) {
  const path = URLS.GET_CHECKOUT_INVOICE(checkoutId, checkoutStep, discountCode, walletParameterNames);
  return useFetchApiQuery<CheckoutSummary>({
    queryKey: [removeQueryString(path), path, paymentMethod, basketVersion],
    queryFn: () => FetchApi.instance.get(path, { params: { paymentMethod } }),
    enabled: enabled && Boolean(checkoutId),
    ...(alwaysRefetch && { staleTime: 0 }),
  });
}

/**
 * Call this after each change that affects the price of a basket. It refetches the invoices and removes the outdated
 * amounts immediately.
 */
export function useResetInvoices() {
  const { queryClient } = useQueryClient();
  return (checkoutId: string) => {
    const queryKey = [removeQueryString(URLS.GET_CHECKOUT_INVOICE(checkoutId, ''))];
    return queryClient.resetQueries({ queryKey });
  };
}

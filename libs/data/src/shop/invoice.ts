import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { CheckoutSummary } from '../payment/types';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { CheckoutSummaryType } from './enums';

/** What all invoices of a basket begin with, whatever else they were asked with. */
const addressOf = (path: string) => path.split('?')[0];

/**
 * What a basket costs on a step of the purchase. `contents` tells what lies in it: for other contents no amount is
 * shown until theirs has come.
 */
export function useCheckoutInvoice(
  checkoutId = '',
  page: CheckoutSummaryType,
  discountCode?: string,
  paymentParameters?: string[],
  paymentMethod?: string,
  enabled = true,
  fresh = false,
  contents?: string,
) {
  const path = URLS.GET_CHECKOUT_INVOICE(checkoutId, page, discountCode, paymentParameters);
  return useFetchApiQuery<CheckoutSummary>({
    queryKey: [addressOf(path), path, paymentMethod, contents],
    queryFn: () => FetchApi.instance.get(path, { params: { paymentMethod } }),
    enabled: enabled && checkoutId !== '',
    ...(fresh && { staleTime: 0 }),
  });
}

/** For what changes the price of a basket: its invoices are refetched, and the old amounts are gone at once. */
export function useResetInvoices() {
  const { queryClient } = useQueryClient();
  return (checkoutId: string) => {
    const queryKey = [addressOf(URLS.GET_CHECKOUT_INVOICE(checkoutId, ''))];
    return queryClient.resetQueries({ queryKey });
  };
}

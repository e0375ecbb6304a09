import { useEffect, useEffectEvent } from 'react';
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { getErrorText } from '../errors/getErrorText';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { PaymentService } from './enums';
import type { CheckoutSummary, PaymentMethod } from './types';

/**
 * Creates the query for the payment methods of an order. They depend on the amounts of its invoice, which aren't in the
 * query key.
 */
export function createPaymentMethodsQuery(
  orderCode: Id | undefined,
  paidService: PaymentService,
  discountAmount?: number,
  originalAmount?: number,
  enabled = true,
) {
  const path = URLS.PAYMENT_METHODS();
  return {
    queryKey: [path, String(orderCode), paidService],
    async queryFn() {
      const params = { orderCode, service: paidService, discountAmount, originalAmount };
      const response = await FetchApi.instance.get<PaymentMethod[]>(path, { params });
      // Treat a malformed response as an error: with an empty list, the user couldn't pay and wouldn't know why.
      if (!Array.isArray(response.data)) throw new Error(getErrorText('SERVER_ERROR'));
      return response;
    },
    enabled: enabled && Boolean(orderCode && paidService) && typeof originalAmount === 'number',
  };
}

/**
 * Loads the payment methods for an invoice. Refetches them whenever the invoice was loaded again or an amount has
 * changed.
 */
export function usePaymentMethodsForInvoice(
  orderCode: Id | undefined,
  paidService: PaymentService,
  invoice: { data?: CheckoutSummary; isLoading: boolean },
  enabled = true,
) {
  const { discountAmount, originalAmount } = invoice.data ?? {};
  const methods = useFetchApiQuery(
    createPaymentMethodsQuery(orderCode, paidService, discountAmount, originalAmount, enabled),
  );
  const { enabled: canLoad } = methods;
  const refetchMethods = useEffectEvent(() => {
    if (canLoad) methods.refetch();
  });
  useEffect(() => refetchMethods(), [canLoad, invoice.isLoading, discountAmount, originalAmount]);
  return methods;
}

import { useEffect, useEffectEvent } from 'react';
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { getErrorText } from '../errors/getErrorText';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { PaymentService } from './enums';
import type { CheckoutSummary, PaymentMethod } from './types';

/**
 * The ways to pay an order, which follow from its invoice. They are kept without the amounts, and so refetched for
 * each invoice that has been loaded or says something else.
 */
export function usePaymentMethodsQuery(
  orderCode: Id | undefined,
  service: PaymentService,
  invoice: { data?: CheckoutSummary; isLoading: boolean },
  enabled = true,
) {
  const { discountAmount, originalAmount } = invoice.data ?? {};
  const isKnown = enabled && Boolean(orderCode) && typeof originalAmount === 'number';
  const path = URLS.PAYMENT_METHODS();
  const methods = useFetchApiQuery<PaymentMethod[]>({
    queryKey: [path, String(orderCode), service],
    async queryFn() {
      const params = { orderCode, service, discountAmount, originalAmount };
      const reply = await FetchApi.instance.get<PaymentMethod[]>(path, { params });
      // Without one nothing can be paid.
      if (!Array.isArray(reply.data)) throw new Error(getErrorText('SERVER_ERROR'));
      return reply;
    },
    enabled: isKnown,
  });
  const readAgain = useEffectEvent(() => {
    if (isKnown) methods.refetch();
  });
  useEffect(() => readAgain(), [isKnown, invoice.isLoading, discountAmount, originalAmount]);
  return methods;
}

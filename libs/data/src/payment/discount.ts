import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';

/** Checks with the payment service whether a discount code is valid for an order. */
export const useDiscountVerifyTelehealthMutation = (serviceName: string, orderId: Id, silent = false) =>
  useFetchApiMutation({
    mutationFn: (discountCode: string) =>
      FetchApi.instance.post(URLS.PAYMENT_DISCOUNT_VERIFY, { serviceName, orderId, discountCode }),
    silent,
  });

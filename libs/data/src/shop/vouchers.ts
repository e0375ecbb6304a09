import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { CheckoutSummary, UserVoucher } from '../payment/types';
import { toList } from '../query/toList';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { CheckoutSummaryType } from './enums';

/** The discounts that she has for the shop. */
export const useDiscountUserVouchersECommerce = (enabled = true) =>
  useFetchApiQuery<UserVoucher[]>({
    queryKey: [URLS.E_COMMERCE_DISCOUNT_USER_VOUCHERS],
    enabled,
    select: toList,
  });

type InvoiceCheck = {
  checkoutId: string;
  page: CheckoutSummaryType;
  discountCode?: string;
  paymentParameter: string[];
  paymentMethodType?: string;
};

/** Asks whether her choices hold: the shop answers with the invoice, or with what is wrong. */
export const useCheckoutInvoiceMutation = () =>
  useFetchApiMutation({
    mutationFn: ({ checkoutId, page, discountCode, paymentParameter, paymentMethodType }: InvoiceCheck) =>
      FetchApi.instance.get<CheckoutSummary>(
        URLS.GET_CHECKOUT_INVOICE(checkoutId, page, discountCode, paymentParameter),
        { params: { paymentMethod: paymentMethodType } },
      ),
    silent: true,
  });

import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { CheckoutSummary, UserVoucher } from '../payment/types';
import { toList } from '../query/toList';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { CheckoutSummaryType } from './enums';

export const useDiscountUserVouchersECommerce = (enabled = true) =>
  useFetchApiQuery<UserVoucher[]>({
    queryKey: [URLS.E_COMMERCE_DISCOUNT_USER_VOUCHERS],
    enabled,
    select: toList,
  });

type DiscountCheck = {
  checkoutId: string;
  /** The step of the checkout. */
  page: CheckoutSummaryType;
  discountCode?: string;
  /** The parameters of the selected wallets. See `PaymentWallet`. */
  paymentParameter: string[];
  paymentMethodType?: string;
};

/**
 * Checks a discount code with the selected wallets and payment method. The shop returns the new invoice, or an error
 * that says what is wrong. The caller shows that error, so there is no toast.
 */
export const useCheckoutInvoiceMutation = () =>
  useFetchApiMutation({
    mutationFn: ({
      checkoutId,
      page: checkoutStep,
      discountCode,
      paymentParameter: walletParameterNames,
      paymentMethodType,
    }: DiscountCheck) =>
      FetchApi.instance.get<CheckoutSummary>(
        URLS.GET_CHECKOUT_INVOICE(checkoutId, checkoutStep, discountCode, walletParameterNames),
        { params: { paymentMethod: paymentMethodType } },
      ),
    silent: true,
  });

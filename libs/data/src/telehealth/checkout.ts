import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { CheckoutSummary, UserVoucher } from '../payment/types';
import { toList } from '../query/toList';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { DoctorSlaItem, DoctorVisitTypeOption } from './types';

/** A booked visit, as the payment page shows it. */
export type CheckoutReservation = {
  code: string;
  doctorFirstName: string;
  doctorLastName: string;
  degree: string;
  /** The booked visit type. Despite its name, this is a single object. */
  visitTypes: Omit<DoctorVisitTypeOption, 'isActive'>;
  /** What the clinic promises about the visit, such as the waiting time. */
  slaCheckout?: DoctorSlaItem[];
  /** Missing until the visit is paid. */
  paymentSuccessDate?: string;
};

/** Loads a booked visit for the payment page. For a paid visit and its chat, use `useReservationDetail`. */
export const useTelehealthReservationDetail = (visitCode: Id) =>
  useFetchApiQuery<CheckoutReservation>({
    queryKey: [URLS.TELEHEALTH_RESERVATION_DETAIL(visitCode)],
    staleTime: 0,
    // No toast for errors: the page shows the error itself, or a message that the payment was accepted.
    silent: true,
  });

/**
 * All query keys of visit invoices begin with this key. After a payment, all invoices are refetched, because the
 * wallets' balances have changed.
 */
export const VISIT_INVOICES_KEY = [URLS.TELEHEALTH_CREATE_RESERVATION];

/**
 * Loads a visit's invoice with the selected discount code and wallets. Each combination has its own cache entry, but is
 * always refetched: another payment may have used up a wallet since.
 */
export const useTelehealthCheckoutInvoice = (
  visitCode: Id,
  discountCode?: string,
  walletParameterNames?: string[],
  enabled = true,
) => {
  const path = URLS.TELEHEALTH_CHECKOUT_INVOICE(visitCode, discountCode, walletParameterNames);
  return useFetchApiQuery<CheckoutSummary>({
    queryKey: [...VISIT_INVOICES_KEY, path],
    queryFn: () => FetchApi.instance.get(path),
    enabled: enabled && Boolean(visitCode),
    staleTime: 0,
  });
};

type DiscountCheck = {
  /** The code of the visit. */
  code: Id;
  discountCode?: string;
  /** The parameters of the selected wallets. See `PaymentWallet`. */
  paymentParameter: string[];
  paymentMethodType?: string;
};

/**
 * Checks a discount code with the selected wallets and payment method. The clinic returns the new invoice, or an error
 * that says what is wrong. The caller shows that error, so there is no toast.
 */
export const useTelehealthCheckoutInvoiceMutation = () =>
  useFetchApiMutation({
    mutationFn: ({
      code: visitCode,
      discountCode,
      paymentParameter: walletParameterNames,
      paymentMethodType,
    }: DiscountCheck) =>
      FetchApi.instance.get<CheckoutSummary>(
        URLS.TELEHEALTH_CHECKOUT_INVOICE(visitCode, discountCode, walletParameterNames),
        { params: { paymentMethod: paymentMethodType } },
      ),
    silent: true,
  });

export const useDiscountUserVouchersTelehealth = (enabled = true) =>
  useFetchApiQuery<UserVoucher[]>({
    queryKey: [URLS.TELEHEALTH_DISCOUNT_USER_VOUCHERS],
    enabled,
    select: toList,
  });

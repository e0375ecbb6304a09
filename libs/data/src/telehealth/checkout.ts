import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { CheckoutSummary, UserVoucher } from '../payment/types';
import { toList } from '../query/toList';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { DoctorSlaItem, DoctorVisitTypeOption } from './types';

/** A booked visit as its payment shows it. */
export type CheckoutReservation = {
  code: string;
  doctorFirstName: string;
  doctorLastName: string;
  degree: string;
  /** The one that was booked. */
  visitTypes: Omit<DoctorVisitTypeOption, 'isActive'>;
  slaCheckout?: DoctorSlaItem[];
  /** Absent until the visit is paid. */
  paymentSuccessDate?: string;
};

export const useTelehealthReservationDetail = (code: Id) =>
  useFetchApiQuery<CheckoutReservation>({
    queryKey: [URLS.TELEHEALTH_RESERVATION_DETAIL(code)],
    staleTime: 0,
    // Its page tells of a failure, or that her payment for it was accepted.
    silent: true,
  });

/** What the invoices of all visits begin with: a wallet that pays for one changes the others. */
export const VISIT_INVOICES_KEY = [URLS.TELEHEALTH_CREATE_RESERVATION];

/**
 * What a visit costs with the code and the wallets that she uses. Each combination is cached for itself, and refetched
 * whenever she comes back to it: a wallet may have paid for something else since.
 */
export const useTelehealthCheckoutInvoice = (
  code: Id,
  discountCode?: string,
  paymentParameter?: string[],
  enabled = true,
) => {
  const path = URLS.TELEHEALTH_CHECKOUT_INVOICE(code, discountCode, paymentParameter);
  return useFetchApiQuery<CheckoutSummary>({
    queryKey: [...VISIT_INVOICES_KEY, path],
    queryFn: () => FetchApi.instance.get(path),
    enabled: enabled && Boolean(code),
    staleTime: 0,
  });
};

type InvoiceCheck = {
  code: Id;
  discountCode?: string;
  paymentParameter: string[];
  paymentMethodType?: string;
};

/** Asks whether her choices hold: the clinic answers with the invoice, or with what is wrong. */
export const useTelehealthCheckoutInvoiceMutation = () =>
  useFetchApiMutation({
    mutationFn: ({ code, discountCode, paymentParameter, paymentMethodType }: InvoiceCheck) =>
      FetchApi.instance.get<CheckoutSummary>(
        URLS.TELEHEALTH_CHECKOUT_INVOICE(code, discountCode, paymentParameter),
        { params: { paymentMethod: paymentMethodType } },
      ),
    silent: true,
  });

/** The discounts that she has for visits. */
export const useDiscountUserVouchersTelehealth = (enabled = true) =>
  useFetchApiQuery<UserVoucher[]>({
    queryKey: [URLS.TELEHEALTH_DISCOUNT_USER_VOUCHERS],
    enabled,
    select: toList,
  });

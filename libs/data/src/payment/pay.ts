import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { VISIT_INVOICES_KEY } from '../telehealth/checkout';

/** Besides these, a wallet that pays its part stands under its own flag. */
type PaymentBody = {
  /** Where the bank leads back to. */
  origin: string;
  discountCode?: string;
  [flag: string]: string | true | undefined;
};

export type VisitPayment = PaymentBody & { orderId: string; type: 'telehealth' };
export type BasketPayment = PaymentBody & { checkoutId: string };

export type PaymentResponse = {
  /** The bank's page. Absent when nothing was left to pay. */
  url?: string;
  /** The order that a basket has become. */
  code?: string;
};

const MONEY = [[URLS.PAYMENT_WALLETS], [URLS.TRANSACTION]];

const usePayment = <Body extends PaymentBody>(url: string, changes: string[][]) =>
  useFetchApiMutation({
    mutationFn: (body: Body) => FetchApi.instance.post<PaymentResponse>(url, body),
    // An error means little before the order itself has been read.
    silent: true,
    invalidates: [...MONEY, ...changes],
  });

/** Pays for a visit, at the address of the chosen method. */
export const useIPGPaymentMutation = (url: string) =>
  usePayment<VisitPayment>(url, [[URLS.TELEHEALTH_RESERVATIONS_LIST], VISIT_INVOICES_KEY]);

/** Pays for a basket, at the address of the chosen method. */
export const useECommerceIPGPaymentMutation = (url: string) => usePayment<BasketPayment>(url, []);

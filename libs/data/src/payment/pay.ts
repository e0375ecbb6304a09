import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { VISIT_INVOICES_KEY } from '../telehealth/checkout';

/**
 * Fields of every payment request. For each wallet that the user pays with, the request also has a field with the
 * value `true`. The name of this field is the wallet's `paymentParameter`.
 */
type PaymentBody = {
  /** URL to which the bank sends the user back. */
  origin: string;
  discountCode?: string;
  [walletParameterName: string]: string | true | undefined;
};

export type VisitPayment = PaymentBody & { orderId: string; type: 'telehealth' };
export type BasketPayment = PaymentBody & { checkoutId: string };

export type PaymentResponse = {
  /** URL of the bank's page. Missing if the wallets or a discount covered the whole price. */
  url?: string;
  /** Code of the shop's order. Only set for a basket that is already paid. */
  code?: string;
};

const WALLET_KEYS = [[URLS.PAYMENT_WALLETS], [URLS.TRANSACTION]];

const usePaymentMutation = <Body extends PaymentBody>(url: string, changedQueries: string[][]) =>
  useFetchApiMutation({
    mutationFn: (body: Body) => FetchApi.instance.post<PaymentResponse>(url, body),
    // Don't show a toast for an error: the payment may have succeeded anyway. The caller checks the order and then
    // shows the result.
    silent: true,
    queriesToRefetch: [...WALLET_KEYS, ...changedQueries],
  });

/** Pays for a visit through the Internet payment gateway (IPG). `url` comes from the selected payment method. */
export const useIPGPaymentMutation = (url: string) =>
  usePaymentMutation<VisitPayment>(url, [[URLS.TELEHEALTH_RESERVATIONS_LIST], VISIT_INVOICES_KEY]);

/** Pays for a basket through the Internet payment gateway (IPG). `url` comes from the selected payment method. */
export const useECommerceIPGPaymentMutation = (url: string) => usePaymentMutation<BasketPayment>(url, []);

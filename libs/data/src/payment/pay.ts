import { useIsMutating } from '@tanstack/react-query';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { VISIT_INVOICES } from '../telehealth/checkout';

/** Besides these, a wallet that pays its part stands under its own flag. */
type PaymentBody = {
  /** Where the bank leads back to. */
  origin: string;
  discountCode?: string;
  [flag: string]: string | true | undefined;
};

export type VisitPayment = PaymentBody & { orderId: string; type: 'telehealth' };
export type BasketPayment = PaymentBody & { checkoutId: string };

export type PaymentReply = {
  /** The bank's page. Absent when nothing was left to pay. */
  url?: string;
  /** The order that a basket has become. */
  code?: string;
};

const MONEY = [[URLS.PAYMENT_WALLETS], [URLS.TRANSACTION]];

const PAYMENT = ['payment'];

const usePayment = <Body extends PaymentBody>(url: string, changes: string[][]) =>
  useFetchApiMutation({
    mutationKey: PAYMENT,
    mutationFn: (body: Body) => FetchApi.instance.post<PaymentReply>(url, body),
    changes: [...MONEY, ...changes],
  });

/** Pays for a visit, at the address of the chosen method. */
export const useIPGPaymentMutation = (url: string) =>
  usePayment<VisitPayment>(url, [[URLS.TELEHEALTH_RESERVATIONS_LIST], VISIT_INVOICES]);

/** Whether a payment for a visit or a basket is under way, also one from a checkout that she has left since. */
export const useIsPaying = (order: string) =>
  useIsMutating({
    mutationKey: PAYMENT,
    predicate: ({ state }) => {
      const { orderId, checkoutId } = state.variables as Partial<VisitPayment & BasketPayment>;
      return (orderId ?? checkoutId) === order;
    },
  }) > 0;

/** Pays for a basket, at the address of the chosen method. */
export const useECommerceIPGPaymentMutation = (url: string) => usePayment<BasketPayment>(url, []);

/*
 * Defines the transaction types and the services that a payment can be for.
 */
import type { ValueOf } from '../valueOf';

export const TransactionType = {
  Send: 'send',
  Deposit: 'deposit',
  Receive: 'receive',
  Withdraw: 'withdraw',
} as const;
export type TransactionType = ValueOf<typeof TransactionType>;

/**
 * `createPaymentMethodsQuery` puts this value into its query key, so each service has its own
 * cached methods.
 */
export const PaymentService = {
  Telehealth: 'telehealth',
  ECommerce: 'ecommerce',
} as const;
export type PaymentService = ValueOf<typeof PaymentService>;

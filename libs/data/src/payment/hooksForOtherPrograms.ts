import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { createPaymentMethodsQuery } from './methods';

/**
 * Loads the payment methods for an order. The caller must refetch them if an amount changes.
 * `usePaymentMethodsForInvoice` does this itself.
 */
export const usePaymentMethodsQuery = (...order: Parameters<typeof createPaymentMethodsQuery>) =>
  useFetchApiQuery(createPaymentMethodsQuery(...order));

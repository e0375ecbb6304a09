/*
 * Loads a checkout for pages rendered on the server, and treats the result as outdated at once.
 */
import { GetCheckoutDocument } from '../documents';
import { useSaleorSSRQuery } from './queries';

/**
 * The id becomes a string, so 1 and '1' share a cache entry.
 */
export const useGetCheckoutServerQuery = (enabled: boolean, checkoutId: string | number) =>
  useSaleorSSRQuery({
    query: GetCheckoutDocument,
    operationName: 'GetCheckout',
    variables: { checkoutId: String(checkoutId) },
    enabled,
    staleTime: 0,
  });

import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { DEFAULT_CHANNEL } from '../client';
import { CheckoutCreateDocument, LastCheckoutDocument, type LastCheckoutQuery } from '../documents';
import { fetchGraphql, type GraphqlBody, postGraphql } from '../graphql/requests';
import { ShopError } from '../graphql/ShopError';
import { unwrapData } from '../graphql/useGraphqlQuery';
import { type Checkout, getCheckout, hasNoCheckout } from './checkout';

export const CHECKOUT_KEY = [LastCheckoutDocument.toString(), CheckoutCreateDocument.toString()];

const fetchLastCheckout = () => fetchGraphql({ query: LastCheckoutDocument });

/** Fetches the user's basket, or creates one if the user has none. */
async function fetchOrCreateCheckout() {
  let response = await fetchLastCheckout();
  if (hasNoCheckout(response.data)) {
    await postGraphql({ query: CheckoutCreateDocument, variables: { channel: DEFAULT_CHANNEL } });
    response = await fetchLastCheckout();
  }
  if (!getCheckout(response.data)?.id) throw new ShopError(response.data.errors);
  return response;
}

export const CHECKOUT_QUERY = { queryKey: CHECKOUT_KEY, queryFn: fetchOrCreateCheckout, staleTime: 200 };

export const useCheckoutQuery = (enabled = true) =>
  unwrapData(useFetchApiQuery<GraphqlBody<LastCheckoutQuery>>({ ...CHECKOUT_QUERY, enabled }));

/**
 * Returns a value from the cached basket, such as the quantity of one product. The component re-renders only when this
 * value changes. This hook doesn't load the basket: another component must do that.
 */
export const useCheckoutValue = <Value>(select: (checkout: Checkout | undefined) => Value) =>
  useFetchApiQuery<GraphqlBody<LastCheckoutQuery>, Value>({
    ...CHECKOUT_QUERY,
    enabled: false,
    select: (body) => select(getCheckout(body)),
  }).data;

export function useInvalidateLastCheckoutQuery() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: CHECKOUT_KEY }) };
}

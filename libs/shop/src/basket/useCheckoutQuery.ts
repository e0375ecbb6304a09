import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { DEFAULT_CHANNEL } from '../client';
import { CheckoutCreateDocument, LastCheckoutDocument } from '../documents';
import { fetchGraphql, postGraphql } from '../graphql/requests';
import { ShopError } from '../graphql/ShopError';
import { unwrapGraphqlResponse } from '../graphql/useGraphqlQuery';
import { type Basket, type BasketResponse, getBasketFromResponse, hasNoBasket } from './basket';

export const BASKET_QUERY_KEY = [LastCheckoutDocument.toString(), CheckoutCreateDocument.toString()];

const fetchBasket = () => fetchGraphql({ query: LastCheckoutDocument });

/** Fetches the user's basket, or creates one if the user has none. */
async function fetchOrCreateBasket() {
  let response = await fetchBasket();
  if (hasNoBasket(response.data)) {
    await postGraphql({ query: CheckoutCreateDocument, variables: { channel: DEFAULT_CHANNEL } });
    response = await fetchBasket();
  }
  if (!getBasketFromResponse(response.data)?.id) throw new ShopError(response.data.errors);
  return response;
}

export const BASKET_QUERY_OPTIONS = {
  queryKey: BASKET_QUERY_KEY,
  queryFn: fetchOrCreateBasket,
  staleTime: 200,
};

export const useCheckoutQuery = (enabled = true) =>
  unwrapGraphqlResponse(useFetchApiQuery<BasketResponse>({ ...BASKET_QUERY_OPTIONS, enabled }));

/**
 * Returns a value from the cached basket, such as the quantity of one product. The component re-renders only when this
 * value changes. This hook doesn't load the basket: another component must do that.
 */
export const useBasketValue = <Value>(select: (basket: Basket | undefined) => Value) =>
  useFetchApiQuery<BasketResponse, Value>({
    ...BASKET_QUERY_OPTIONS,
    enabled: false,
    select: (body) => select(getBasketFromResponse(body)),
  }).data;

export function useInvalidateLastCheckoutQuery() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: BASKET_QUERY_KEY }) };
}

import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { DEFAULT_CHANNEL } from '../client';
import { CheckoutCreateDocument, LastCheckoutDocument, type LastCheckoutQuery } from '../documents';
import { fetchGraphql, type GraphqlBody, postGraphql } from '../graphql/requests';
import { ShopError } from '../graphql/ShopError';
import { unwrapData } from '../graphql/useGraphqlQuery';
import { type Checkout, checkoutOf, hasNoCheckout } from './checkout';

export const CHECKOUT_KEY = [LastCheckoutDocument.toString(), CheckoutCreateDocument.toString()];

const readLast = () => fetchGraphql({ query: LastCheckoutDocument });

/** Her basket. Where the shop says that there is none, a new one. */
async function findOrCreate() {
  let reply = await readLast();
  if (hasNoCheckout(reply.data)) {
    await postGraphql({ query: CheckoutCreateDocument, variables: { channel: DEFAULT_CHANNEL } });
    reply = await readLast();
  }
  if (!checkoutOf(reply.data)?.id) throw new ShopError(reply.data.errors);
  return reply;
}

export const CHECKOUT = { queryKey: CHECKOUT_KEY, queryFn: findOrCreate, staleTime: 200 };

export const useCheckoutQuery = (enabled = true) =>
  unwrapData(useFetchApiQuery<GraphqlBody<LastCheckoutQuery>>({ ...CHECKOUT, enabled }));

/**
 * What a component needs of the basket that another one has loaded, such as the count of one product. It
 * re-renders only when this changes.
 */
export const useCheckoutValue = <Value>(select: (checkout: Checkout | undefined) => Value) =>
  useFetchApiQuery<GraphqlBody<LastCheckoutQuery>, Value>({
    ...CHECKOUT,
    enabled: false,
    select: (body) => select(checkoutOf(body)),
  }).data;

export function useInvalidateLastCheckoutQuery() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: CHECKOUT_KEY }) };
}

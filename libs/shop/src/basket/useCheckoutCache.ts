import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import type { LastCheckoutQuery } from '../documents';
import type { GraphqlBody } from '../graphql/requests';
import { PRODUCT_DETAILS_KEY } from '../products/products';
import { type Checkout, type CheckoutPart, checkoutOf, mergeCheckout } from './checkout';
import { CHECKOUT, CHECKOUT_KEY } from './useCheckoutQuery';

type Body = GraphqlBody<LastCheckoutQuery>;

/** Begins the key of every write to the basket. */
export const BASKET_MUTATION_KEY = ['basket'];

/** Writes so far, and the latest of them whose answer the basket shows. */
let begun = 0;
let shown = 0;

/** The cached basket, read and changed where it lies. Without one nothing happens. */
export function useCheckoutCache() {
  const { queryClient, getQueryData, setQueryData } = useQueryClient();

  function read() {
    const body = getQueryData<Body>(CHECKOUT_KEY);
    return body && checkoutOf(body);
  }

  const edit = (change: (checkout: Checkout) => void) =>
    setQueryData<Body>(CHECKOUT_KEY, (body) => {
      const checkout = checkoutOf(body);
      if (checkout) change(checkout);
    });

  /** Reads it again. While other writes are under way the last of them does it. */
  function refresh() {
    const isLast = queryClient.isMutating({ mutationKey: BASKET_MUTATION_KEY }) <= 1;
    queryClient.invalidateQueries({ queryKey: CHECKOUT_KEY, refetchType: isLast ? 'active' : 'none' });
  }

  return {
    read,
    edit,
    refresh,

    /** Another basket has taken its place: nothing of the old one is shown any more. */
    reset: () => queryClient.resetQueries({ queryKey: CHECKOUT_KEY }),

    /** Reads it where nobody has yet, or joins the fetch in flight. A failure is shown as any other. */
    async ensureLoaded() {
      if (!read()) await queryClient.fetchQuery(CHECKOUT).catch(() => undefined);
    },

    /** Takes over the answer to a write, unless it has been overtaken by that to a later one. */
    async applyResponse(write: unknown, part?: CheckoutPart | null) {
      const state = queryClient.getQueryState(CHECKOUT_KEY);
      if (!state?.data) return;
      // A fetch in flight may be older than the write, and the shop may have taken two writes in any order.
      const isUncertain =
        state.isInvalidated ||
        state.fetchStatus === 'fetching' ||
        queryClient.isMutating({ mutationKey: BASKET_MUTATION_KEY }) > 1;
      await queryClient.cancelQueries({ queryKey: CHECKOUT_KEY });
      if (part && Number(write) > shown) {
        shown = Number(write);
        edit((checkout) => mergeCheckout(checkout, part));
      }
      if (isUncertain || !part) refresh();
    },

    /** What each write to the basket needs. */
    mutationOptions: {
      mutationKey: BASKET_MUTATION_KEY,
      requestOptions: { keepNullValues: true },
      onMutate: () => ++begun,
      /** What got no answer may have taken effect. What was refused has changed elsewhere: the stock, or the basket. */
      onError() {
        refresh();
        queryClient.invalidateQueries({ queryKey: PRODUCT_DETAILS_KEY });
      },
    },
  };
}

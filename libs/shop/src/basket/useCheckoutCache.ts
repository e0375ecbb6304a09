import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import type { LastCheckoutQuery } from '../documents';
import type { GraphqlBody } from '../graphql/call';
import { isRefused } from '../graphql/refusal';
import { type Checkout, type CheckoutPart, checkoutOf, mergeCheckout } from './checkout';
import { CHECKOUT_KEY } from './useCheckoutQuery';

type Body = GraphqlBody<LastCheckoutQuery>;

const BASKET_WRITE = ['basket'];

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
    const isLast = queryClient.isMutating({ mutationKey: BASKET_WRITE }) <= 1;
    queryClient.invalidateQueries({ queryKey: CHECKOUT_KEY, refetchType: isLast ? 'active' : 'none' });
  }

  return {
    read,
    edit,
    refresh,

    /** Waits for the first reading, if it is under way. */
    async untilRead() {
      const query = queryClient.getQueryCache().find({ queryKey: CHECKOUT_KEY });
      if (!query?.state.data) await query?.promise?.catch(() => undefined);
    },

    /** Takes over the answer to a write, unless it has been overtaken by that to a later one. */
    async accept(write: unknown, part?: CheckoutPart | null) {
      const state = queryClient.getQueryState(CHECKOUT_KEY);
      if (!state?.data) return;
      // A reading that is under way may be older than the write, and the shop may have taken two writes in any order.
      const isUncertain =
        state.isInvalidated ||
        state.fetchStatus === 'fetching' ||
        queryClient.isMutating({ mutationKey: BASKET_WRITE }) > 1;
      await queryClient.cancelQueries({ queryKey: CHECKOUT_KEY });
      if (part && Number(write) > shown) {
        shown = Number(write);
        edit((checkout) => mergeCheckout(checkout, part));
      }
      if (isUncertain || !part) refresh();
    },

    /** What each write to the basket needs. */
    write: {
      mutationKey: BASKET_WRITE,
      onMutate: () => ++begun,
      /** A refusal has changed nothing. What got no answer may have taken effect. */
      onError(failure: unknown) {
        if (!isRefused(failure) || queryClient.getQueryState(CHECKOUT_KEY)?.isInvalidated) refresh();
      },
    },
  };
}

import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import type { LastCheckoutQuery } from '../documents';
import type { GraphqlBody } from '../graphql/requests';
import { PRODUCT_DETAILS_KEY } from '../products/products';
import { type Checkout, type CheckoutChanges, getCheckout, mergeCheckout } from './checkout';
import { CHECKOUT_KEY, CHECKOUT_QUERY } from './useCheckoutQuery';

type CheckoutResponseBody = GraphqlBody<LastCheckoutQuery>;

/** All basket mutations have keys that start with this, so that pending ones can be counted. */
export const BASKET_MUTATION_KEY = ['basket'];

// Mutations are numbered in the order in which they start. Responses can arrive in another order, and an older one must
// not overwrite a newer one.
let startedMutationCount = 0;
let lastAppliedMutationNumber = 0;

/** Functions to read and change the cached basket. Changes do nothing if no basket is cached. */
export function useCheckoutCache() {
  const { queryClient, getQueryData, setQueryData } = useQueryClient();

  function getCachedCheckout() {
    const body = getQueryData<CheckoutResponseBody>(CHECKOUT_KEY);
    return body && getCheckout(body);
  }

  const updateCheckout = (applyChange: (checkout: Checkout) => void) =>
    setQueryData<CheckoutResponseBody>(CHECKOUT_KEY, (body) => {
      const checkout = getCheckout(body);
      if (checkout) applyChange(checkout);
    });

  /** Refetches the basket. While several mutations are pending, only the last one to finish refetches it. */
  function refetchCheckout() {
    const isLast = queryClient.isMutating({ mutationKey: BASKET_MUTATION_KEY }) <= 1;
    queryClient.invalidateQueries({ queryKey: CHECKOUT_KEY, refetchType: isLast ? 'active' : 'none' });
  }

  return {
    getCachedCheckout,
    updateCheckout,
    refetchCheckout,

    /** Removes the basket from the cache. Use this if the user has a different basket now. */
    resetCheckout: () => queryClient.resetQueries({ queryKey: CHECKOUT_KEY }),

    /**
     * Fetches the basket if it isn't cached yet. Doesn't throw if that fails, because a toast already shows the error.
     */
    async ensureLoaded() {
      if (!getCachedCheckout()) await queryClient.fetchQuery(CHECKOUT_QUERY).catch(() => undefined);
    },

    /**
     * Merges the response of a mutation into the cached basket, unless a later mutation's response is already there.
     */
    async applyResponse(mutationNumber: unknown, changes?: CheckoutChanges | null) {
      const state = queryClient.getQueryState(CHECKOUT_KEY);
      if (!state?.data) return;
      // Refetch the basket if a running fetch started before this mutation, or if the server may have processed several
      // mutations in another order.
      const mayBeOutdated =
        state.isInvalidated ||
        state.fetchStatus === 'fetching' ||
        queryClient.isMutating({ mutationKey: BASKET_MUTATION_KEY }) > 1;
      await queryClient.cancelQueries({ queryKey: CHECKOUT_KEY });
      if (changes && Number(mutationNumber) > lastAppliedMutationNumber) {
        lastAppliedMutationNumber = Number(mutationNumber);
        updateCheckout((checkout) => mergeCheckout(checkout, changes));
      }
      if (mayBeOutdated || !changes) refetchCheckout();
    },

    /** Options that every basket mutation must use. */
    mutationOptions: {
      mutationKey: BASKET_MUTATION_KEY,
      requestOptions: { keepNullValues: true },
      onMutate: () => ++startedMutationCount,
      /**
       * After a timeout, the change may have been saved. After a rejection, the stock or the basket has changed
       * elsewhere. Refetch both in either case.
       */
      onError() {
        refetchCheckout();
        queryClient.invalidateQueries({ queryKey: PRODUCT_DETAILS_KEY });
      },
    },
  };
}

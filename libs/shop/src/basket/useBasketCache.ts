import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { PRODUCT_DETAILS_KEY } from '../products/products';
import {
  applyBasketChanges,
  type Basket,
  type BasketChanges,
  type BasketResponse,
  getBasketFromResponse,
} from './basket';
import { BASKET_QUERY_KEY, BASKET_QUERY_OPTIONS } from './useCheckoutQuery';

/** All basket mutations have keys that start with this, so that pending ones can be counted. */
export const BASKET_MUTATION_KEY = ['basket'];

// Mutations are numbered in the order in which they start. Responses can arrive in another order, and an older one must
// not overwrite a newer one.
let startedMutationCount = 0;
let lastAppliedMutationNumber = 0;

/** Functions to read and change the cached basket. Changes do nothing if no basket is cached. */
export function useBasketCache() {
  const { queryClient, getQueryData, setQueryData } = useQueryClient();

  function getCachedBasket() {
    const body = getQueryData<BasketResponse>(BASKET_QUERY_KEY);
    return body && getBasketFromResponse(body);
  }

  const updateBasket = (changeBasket: (basket: Basket) => void) =>
    setQueryData<BasketResponse>(BASKET_QUERY_KEY, (body) => {
      const basket = getBasketFromResponse(body);
      if (basket) changeBasket(basket);
    });

  /** Refetches the basket. While several mutations are pending, only the last one to finish refetches it. */
  function refetchBasket() {
    const isLast = queryClient.isMutating({ mutationKey: BASKET_MUTATION_KEY }) <= 1;
    queryClient.invalidateQueries({ queryKey: BASKET_QUERY_KEY, refetchType: isLast ? 'active' : 'none' });
  }

  return {
    getCachedBasket,
    updateBasket,
    refetchBasket,

    /** Use this if the user has a different basket now. Pages that show the basket fetch the new one. */
    removeBasketFromCache: () => queryClient.resetQueries({ queryKey: BASKET_QUERY_KEY }),

    /**
     * Fetches the basket if it isn't cached yet. Doesn't throw if that fails, because a toast already shows the error.
     */
    async ensureLoaded() {
      if (!getCachedBasket()) await queryClient.fetchQuery(BASKET_QUERY_OPTIONS).catch(() => undefined);
    },

    /**
     * Merges the response of a mutation into the cached basket, unless a later mutation's response is already there.
     */
    async applyResponse(mutationNumber: unknown, changes?: BasketChanges | null) {
      const state = queryClient.getQueryState(BASKET_QUERY_KEY);
      if (!state?.data) return;
      // Refetch the basket if a running fetch started before this mutation, or if the server may have processed several
      // mutations in another order.
      const needsRefetch =
        state.isInvalidated ||
        state.fetchStatus === 'fetching' ||
        queryClient.isMutating({ mutationKey: BASKET_MUTATION_KEY }) > 1;
      await queryClient.cancelQueries({ queryKey: BASKET_QUERY_KEY });
      if (changes && Number(mutationNumber) > lastAppliedMutationNumber) {
        lastAppliedMutationNumber = Number(mutationNumber);
        updateBasket((basket) => applyBasketChanges(basket, changes));
      }
      if (needsRefetch || !changes) refetchBasket();
    },

    /** Options that every basket mutation must use. */
    mutationOptions: {
      mutationKey: BASKET_MUTATION_KEY,
      requestOptions: { keepNullValues: true },
      onMutate: () => ++startedMutationCount,
      /**
       * Refetch the basket and the products after every error. After a timeout, the change may have been saved. After a
       * rejection, the stock or the basket has changed elsewhere.
       */
      onError() {
        refetchBasket();
        queryClient.invalidateQueries({ queryKey: PRODUCT_DETAILS_KEY });
      },
    },
  };
}

import { addFieldsToQueryResult } from '@mirvela/data/src/query/addFieldsToQueryResult';
import { type Basket, getBasketFromResponse, sumBasketLinePrices } from './basket';
import { useBasketLineActions } from './useBasketLineActions';
import { useCheckoutQuery, useInvalidateLastCheckoutQuery } from './useCheckoutQuery';

type CheckoutQuery = ReturnType<typeof useCheckoutQuery>;

/** These are getters, so that a sum is only calculated if a component reads it. */
const createBasketGetters = (query: CheckoutQuery) => ({
  get data(): Basket | undefined {
    return getBasketFromResponse(query);
  },
  get productPrices() {
    return sumBasketLinePrices('price', this.data?.lines);
  },
  get productPricesWithoutDiscount() {
    return sumBasketLinePrices('priceUndiscounted', this.data?.lines);
  },
  get productsDiscount() {
    return sumBasketLinePrices('discount', this.data?.lines);
  },
});

type BasketGetters = ReturnType<typeof createBasketGetters>;
type Actions = ReturnType<typeof useBasketLineActions> & ReturnType<typeof useInvalidateLastCheckoutQuery>;

/**
 * Returns the basket with its price sums, and functions to change it. With `enabled` false, this hook doesn't load the
 * basket and uses the cached one.
 */
export function useCheckout(enabled = true): Omit<CheckoutQuery, 'data'> & BasketGetters & Actions {
  const query = useCheckoutQuery(enabled);
  return addFieldsToQueryResult(
    query,
    useBasketLineActions(),
    useInvalidateLastCheckoutQuery(),
    createBasketGetters(query),
  );
}

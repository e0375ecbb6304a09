import { extendResult } from '@mirvela/data/src/query/extendResult';
import { type Checkout, getCheckout, sumLines } from './checkout';
import { useCheckoutLines } from './useCheckoutLines';
import { useCheckoutQuery, useInvalidateLastCheckoutQuery } from './useCheckoutQuery';

type CheckoutQuery = ReturnType<typeof useCheckoutQuery>;

/** These are getters, so that a sum is only calculated if a component reads it. */
const createBasketGetters = (query: CheckoutQuery) => ({
  get data(): Checkout | undefined {
    return getCheckout(query);
  },
  get productPrices() {
    return sumLines('price', this.data?.lines);
  },
  get productPricesWithoutDiscount() {
    return sumLines('priceUndiscounted', this.data?.lines);
  },
  get productsDiscount() {
    return sumLines('discount', this.data?.lines);
  },
});

type BasketGetters = ReturnType<typeof createBasketGetters>;
type Actions = ReturnType<typeof useCheckoutLines> & ReturnType<typeof useInvalidateLastCheckoutQuery>;

/**
 * Returns the basket with its price sums, and functions to change it. With `enabled` false, this hook doesn't load the
 * basket and uses the cached one.
 */
export function useCheckout(enabled = true): Omit<CheckoutQuery, 'data'> & BasketGetters & Actions {
  const query = useCheckoutQuery(enabled);
  return extendResult(
    query,
    useCheckoutLines(),
    useInvalidateLastCheckoutQuery(),
    createBasketGetters(query),
  );
}

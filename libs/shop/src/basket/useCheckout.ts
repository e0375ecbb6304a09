import { extendResult } from '@mirvela/data/src/query/extendResult';
import { type Checkout, checkoutOf, sumOf } from './checkout';
import { useCheckoutLines } from './useCheckoutLines';
import { useCheckoutQuery, useInvalidateLastCheckoutQuery } from './useCheckoutQuery';

type CheckoutQuery = ReturnType<typeof useCheckoutQuery>;

/** Each is worked out when it is read. */
const contentsOf = (query: CheckoutQuery) => ({
  get data(): Checkout | undefined {
    return checkoutOf(query);
  },
  get productPrices() {
    return sumOf('price', this.data?.lines);
  },
  get productPricesWithoutDiscount() {
    return sumOf('priceUndiscounted', this.data?.lines);
  },
  get productsDiscount() {
    return sumOf('discount', this.data?.lines);
  },
});

type Contents = ReturnType<typeof contentsOf>;
type Actions = ReturnType<typeof useCheckoutLines> & ReturnType<typeof useInvalidateLastCheckoutQuery>;

/**
 * The basket, and all that changes its lines. Only an enabled instance loads it; any other works on what that one has
 * loaded.
 */
export function useCheckout(enabled = true): Omit<CheckoutQuery, 'data'> & Contents & Actions {
  const query = useCheckoutQuery(enabled);
  return extendResult(query, useCheckoutLines(), useInvalidateLastCheckoutQuery(), contentsOf(query));
}

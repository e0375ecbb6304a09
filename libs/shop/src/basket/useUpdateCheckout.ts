import { applyBasketChanges, type BasketChanges } from './basket';
import { useBasketCache } from './useBasketCache';

/** Returns a function that merges changes, such as a new total price, into the cached basket. It sends no request. */
export function useUpdateCheckout() {
  const { updateBasket } = useBasketCache();
  const mergeIntoCachedBasket = (changes?: BasketChanges) =>
    changes && updateBasket((basket) => applyBasketChanges(basket, changes));
  return { callback: mergeIntoCachedBasket };
}

export function useRemoveCheckoutLine() {
  const { updateBasket } = useBasketCache();
  const removeCachedLine = (lineId?: string) =>
    updateBasket((basket) => {
      basket.lines = basket.lines.filter(({ id }) => id !== lineId);
    });
  return { callback: removeCachedLine };
}

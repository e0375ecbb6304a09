import { useBasketLineActions } from '@mirvela/shop/src/basket/useBasketLineActions';
import { useState } from 'react';

/**
 * `addFirst` adds the first unit of a variant, `add` and `remove` change the quantity by one, and `purge` removes all
 * units. These values are sent to analytics.
 */
export type BasketAction = 'addFirst' | 'add' | 'remove' | 'purge';

/**
 * Returns functions that change the basket. While one change is running, they ignore further calls, so that a double
 * tap counts once. `onAction` is only called after the server has accepted the change.
 */
export function useBasketActions(onAction?: (action: BasketAction) => void) {
  const { add, remove, purge } = useBasketLineActions();
  const [isBusy, setBusy] = useState(false);

  /** Returns whether the change was successful. After an error, the user has already seen a message. */
  async function runAction(action: BasketAction, changeBasket: () => Promise<void>) {
    if (isBusy) return false;
    setBusy(true);
    try {
      await changeBasket();
    } catch {
      return false;
    } finally {
      setBusy(false);
    }
    onAction?.(action);
    return true;
  }

  return {
    isBusy,
    addFirst: (variantId: string) => runAction('addFirst', () => add({ variantId, quantity: 1 })),
    add: (lineId: string) => runAction('add', () => add(lineId)),
    remove: (lineId: string) => runAction('remove', () => remove(lineId)),
    purge: (lineId: string) => runAction('purge', () => purge(lineId)),
  };
}

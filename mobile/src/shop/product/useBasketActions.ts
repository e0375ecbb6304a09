import { useBasketLineActions } from '@mirvela/shop/src/basket/useBasketLineActions';
import { useState } from 'react';

/**
 * `addFirst` adds the first unit of a variant, `add` and `remove` change the quantity by one, and `purge` removes all
 * units. These values are sent to analytics.
 */
export type BasketAction = 'addFirst' | 'add' | 'remove' | 'purge';

/**
 * Returns functions that change the basket. While one change is running, they ignore further calls, so that a double
 * tap counts once. `onBasketChange` is only called after the server has accepted the change.
 */
export function useBasketActions(onBasketChange?: (action: BasketAction) => void) {
  const { add: addUnits, remove: removeUnit, purge: removeLine } = useBasketLineActions();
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
    onBasketChange?.(action);
    return true;
  }

  return {
    isBusy,
    addFirst: (variantId: string) => runAction('addFirst', () => addUnits({ variantId, quantity: 1 })),
    addUnit: (lineId: string) => runAction('add', () => addUnits(lineId)),
    removeUnit: (lineId: string) => runAction('remove', () => removeUnit(lineId)),
    removeLine: (lineId: string) => runAction('purge', () => removeLine(lineId)),
  };
}

import { useCheckoutLines } from '@mirvela/shop/src/basket/useCheckoutLines';
import { useState } from 'react';

/** What a control did to the basket: the first of a product, one more, one less, or none left. */
export type BasketAction = 'addFirst' | 'add' | 'remove' | 'purge';
export type ReportBasketAction = (action: BasketAction) => void;

/** Changes the basket for one control, one change after the other, and reports what the shop has agreed to. */
export function useBasketActions(onAction?: ReportBasketAction) {
  const { add, remove, purge } = useCheckoutLines();
  const [isBusy, setBusy] = useState(false);

  /** Returns whether it took effect. A failure has been shown by then. */
  async function change(action: BasketAction, write: () => Promise<void>) {
    if (isBusy) return false;
    setBusy(true);
    try {
      await write();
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
    addFirst: (variantId: string) => change('addFirst', () => add({ variantId, quantity: 1 })),
    add: (lineId: string) => change('add', () => add(lineId)),
    remove: (lineId: string) => change('remove', () => remove(lineId)),
    purge: (lineId: string) => change('purge', () => purge(lineId)),
  };
}

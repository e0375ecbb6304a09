import { showToast } from '@mirvela/core';
import i18n, { Namespace } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { CheckoutLineInput } from '../documents';
import { exceedsLimit, isSoldOut, type Line } from './basket';
import { useCheckoutLineAddMutation, useCheckoutLineDeleteMutation } from './mutations';
import { useBasketCache } from './useBasketCache';

const getErrorText = i18n.getFixedT('fa', Namespace.Saleor, 'ERRORS');

/**
 * Functions that change the basket in the cache and on the server. Their promises resolve when the cached basket is
 * updated, and reject if the change fails. This hook doesn't subscribe to the basket, so a button that
 * uses it doesn't re-render when the basket changes.
 */
export function useBasketLineActions() {
  const cache = useBasketCache();
  const addMutation = useCheckoutLineAddMutation();
  const deleteMutation = useCheckoutLineDeleteMutation();

  function getBasketOrThrow() {
    const basket = cache.getCachedBasket();
    if (!basket?.id) throw new Error('no checkout id found');
    return basket;
  }

  function findLine(id: string) {
    const line = getBasketOrThrow().lines.find((item) => item.id === id);
    if (!line) throw new Error('line was not found in checkout');
    return line;
  }

  const changeQuantity = (line: CheckoutLineInput) =>
    addMutation.mutateAsync({ line, checkoutId: getBasketOrThrow().id });

  /**
   * Adds one unit to the line with this id, or adds the given quantity of a product variant. Loads the basket first if
   * necessary, because product pages may not have loaded it.
   */
  async function addToBasket(lineIdOrNewLine: string | CheckoutLineInput) {
    await cache.ensureLoaded();
    const line =
      typeof lineIdOrNewLine === 'string'
        ? { variantId: findLine(lineIdOrNewLine).variant.id, quantity: 1 }
        : lineIdOrNewLine;
    await changeQuantity(line);
    Analytics.logEvent(AnalyticsEvents.ECommerceAddToBasket, { variantId: line.variantId });
  }

  /** Removes a line with all its units. */
  async function removeLine(lineId: string) {
    await deleteMutation.mutateAsync({ lineId, checkoutId: getBasketOrThrow().id });
  }

  async function removeOneUnit({ id, quantity, variant }: Line) {
    if (quantity > 1) await changeQuantity({ variantId: variant.id, quantity: -1 });
    else await removeLine(id);
  }

  /**
   * Returns whether all lines can be bought. Without a cached basket, this is true. If a product is sold out, only
   * shows a toast. Otherwise, removes one unit from each line whose quantity is too high.
   */
  async function checkAndReduceQuantities(showsRemovalToasts = false) {
    const lines = cache.getCachedBasket()?.lines ?? [];
    if (lines.some(isSoldOut)) {
      showToast({ text: getErrorText('BASKET_NEED_EDIT') });
      return false;
    }
    const linesAboveLimit = lines.filter(exceedsLimit);
    for (const line of linesAboveLimit) {
      await removeOneUnit(line);
      if (showsRemovalToasts)
        showToast({ text: getErrorText('REMOVE_QUANTITY', { name: line.variant.product.name }) });
    }
    return !linesAboveLimit.length;
  }

  return {
    add: addToBasket,
    purge: removeLine,
    remove: async (lineId: string) => removeOneUnit(findLine(lineId)),
    checkLinesAvailability: checkAndReduceQuantities,
    isMutateLoading: addMutation.isLoading || deleteMutation.isLoading,
  };
}

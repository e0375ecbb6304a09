import { showToast } from '@mirvela/core';
import i18n, { Namespace } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { CheckoutLineInput } from '../documents';
import { exceedsLimit, isSoldOut, type Line } from './checkout';
import { useCheckoutLineAddMutation, useCheckoutLineDeleteMutation } from './mutations';
import { useCheckoutCache } from './useCheckoutCache';

const text = i18n.getFixedT('fa', Namespace.Saleor, 'ERRORS');

/**
 * Changes the lines of the basket that another component has loaded. Each promise settles when the basket shows the
 * answer, and fails with a refusal. A button that takes only these doesn't re-render when the basket changes.
 */
export function useCheckoutLines() {
  const cache = useCheckoutCache();
  const addition = useCheckoutLineAddMutation();
  const deletion = useCheckoutLineDeleteMutation();

  function current() {
    const checkout = cache.read();
    if (!checkout?.id) throw new Error('no checkout id found');
    return checkout;
  }

  function lineOf(id: string) {
    const line = current().lines.find((item) => item.id === id);
    if (!line) throw new Error('line was not found in checkout');
    return line;
  }

  const change = (line: CheckoutLineInput) => addition.mutateAsync({ line, checkoutId: current().id });

  /** One more of a line, or a quantity of a variant. She may press before the basket has come, or where none was read. */
  async function add(target: string | CheckoutLineInput) {
    await cache.ensureLoaded();
    const line = typeof target === 'string' ? { variantId: lineOf(target).variant.id, quantity: 1 } : target;
    await change(line);
    Analytics.logEvent(AnalyticsEvents.ECommerceAddToBasket, { variantId: line.variantId });
  }

  async function purge(lineId: string) {
    await deletion.mutateAsync({ lineId, checkoutId: current().id });
  }

  async function takeOneOff({ id, quantity, variant }: Line) {
    if (quantity > 1) await change({ variantId: variant.id, quantity: -1 });
    else await purge(id);
  }

  /** Whether all lines can be bought as they are. Of each that can't, one unit goes. */
  async function checkLinesAvailability(showsToast = false) {
    const lines = current().lines ?? [];
    if (lines.some(isSoldOut)) {
      showToast({ text: text('BASKET_NEED_EDIT') });
      return false;
    }
    const excessive = lines.filter(exceedsLimit);
    for (const line of excessive) {
      await takeOneOff(line);
      if (showsToast) showToast({ text: text('REMOVE_QUANTITY', { name: line.variant.product.name }) });
    }
    return !excessive.length;
  }

  return {
    add,
    purge,
    remove: async (lineId: string) => takeOneOff(lineOf(lineId)),
    checkLinesAvailability,
    isMutateLoading: addition.isLoading || deletion.isLoading,
  };
}

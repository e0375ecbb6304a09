import { showToast } from '@mirvela/core';
import { handOn } from '@mirvela/data/src/query/handOn';
import i18n, { Namespace } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { CheckoutLineInput } from '../documents';
import { type Checkout, checkoutOf, exceeds, isSoldOut, type Line, sumOf } from './checkout';
import { useCheckoutLineAddMutation, useCheckoutLineDeleteMutation } from './mutations';
import { useCheckoutCache } from './useCheckoutCache';
import { useCheckoutQuery, useInvalidateLastCheckoutQuery } from './useCheckoutQuery';

const text = i18n.getFixedT('fa', Namespace.Saleor, 'ERRORS');

/** Changes the lines of the basket. Each promise settles when the basket shows the answer, and fails with a refusal. */
function useLines() {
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

  /** One more of a line, or a quantity of a variant. */
  async function add(target: string | CheckoutLineInput) {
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
    const excessive = lines.filter(exceeds);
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

type CheckoutQuery = ReturnType<typeof useCheckoutQuery>;

/** Each is worked out when it is read: who reads none of them isn't drawn anew when the basket changes. */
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
type Actions = ReturnType<typeof useLines> & ReturnType<typeof useInvalidateLastCheckoutQuery>;

/**
 * The basket, and all that changes its lines. Only an enabled instance loads it; any other works on what that one has
 * loaded.
 */
export function useCheckout(enabled = true): Omit<CheckoutQuery, 'data'> & Contents & Actions {
  const query = useCheckoutQuery(enabled);
  return handOn(query, useLines(), useInvalidateLastCheckoutQuery(), contentsOf(query));
}

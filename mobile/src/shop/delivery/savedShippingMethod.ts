import { sessionStorage } from '@mirvela/core';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';

const KEY = 'DELIVERY';

const nameOf = (checkoutId: string, { address }: CheckoutShipping, { id }: CheckoutShippingMethod) =>
  [checkoutId, address?.id, id].join(' ');

/**
 * Notes how she wants a basket to come when its record names no price of that: nothing else says then that she has
 * chosen. It is kept for a reload, as banks cause one.
 */
export function saveShippingMethod(
  checkoutId: string,
  shipping: CheckoutShipping,
  method: CheckoutShippingMethod,
) {
  if (typeof shipping.shippingPrice === 'number') sessionStorage.removeItem(KEY);
  else sessionStorage.setItem(KEY, nameOf(checkoutId, shipping, method));
}

export const isSavedShippingMethod = (
  checkoutId: string,
  shipping: CheckoutShipping,
  method: CheckoutShippingMethod,
) => sessionStorage.getItem(KEY) === nameOf(checkoutId, shipping, method);

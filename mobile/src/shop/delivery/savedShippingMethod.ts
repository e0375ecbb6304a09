import { sessionStorage } from '@mirvela/core';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';

const STORAGE_KEY = 'DELIVERY';

const createStoredValue = (
  checkoutId: string,
  { address }: CheckoutShipping,
  { id }: CheckoutShippingMethod,
) => [checkoutId, address?.id, id].join(' ');

/**
 * Remembers the selected shipping method if the shop's response doesn't contain its price. Without the price, the
 * response doesn't show that a method is selected. The session storage keeps the method while the user pays on a bank's
 * page, which reloads the web app.
 */
export function saveShippingMethod(
  checkoutId: string,
  shipping: CheckoutShipping,
  method: CheckoutShippingMethod,
) {
  if (typeof shipping.shippingPrice === 'number') sessionStorage.removeItem(STORAGE_KEY);
  else sessionStorage.setItem(STORAGE_KEY, createStoredValue(checkoutId, shipping, method));
}

export const isSavedShippingMethod = (
  checkoutId: string,
  shipping: CheckoutShipping,
  method: CheckoutShippingMethod,
) => sessionStorage.getItem(STORAGE_KEY) === createStoredValue(checkoutId, shipping, method);

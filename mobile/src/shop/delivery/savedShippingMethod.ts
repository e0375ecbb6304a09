import { safeSessionStorage } from '@mirvela/core';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';

const STORAGE_KEY = 'DELIVERY';

const createStoredValue = (
  checkoutId: string,
  { address }: CheckoutShipping,
  { id }: CheckoutShippingMethod,
) => [checkoutId, address?.id, id].join(' ');

/**
 * Stores the selected shipping method if the shop's response contains no shipping price. Only that price shows that a
 * method is selected, so without it the app must remember the method itself. The session storage keeps the method while
 * the user pays on a bank's page. Coming back from there reloads the web app.
 */
export function saveShippingMethod(
  checkoutId: string,
  shipping: CheckoutShipping,
  method: CheckoutShippingMethod,
) {
  if (typeof shipping.shippingPrice === 'number') safeSessionStorage.removeItem(STORAGE_KEY);
  else safeSessionStorage.setItem(STORAGE_KEY, createStoredValue(checkoutId, shipping, method));
}

export const wasShippingMethodSelected = (
  checkoutId: string,
  shipping: CheckoutShipping,
  method: CheckoutShippingMethod,
) => safeSessionStorage.getItem(STORAGE_KEY) === createStoredValue(checkoutId, shipping, method);

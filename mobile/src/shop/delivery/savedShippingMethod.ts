import { safeSessionStorage } from '@mirvela/core';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';

const STORAGE_KEY = 'DELIVERY';

const createStoredValue = (
  checkoutId: string,
  { address }: CheckoutShipping,
  { id }: CheckoutShippingMethod,
) => [checkoutId, address?.id, id].join(' ');

/**
 * The shop's response doesn't name the selected shipping method, only its price. If the price is missing too, the app
 * stores the method itself. The session storage keeps it while the user pays on a bank's page, because coming back from
 * there reloads the web app.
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

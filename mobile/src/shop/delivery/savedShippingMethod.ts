import { safeSessionStorage } from '@mirvela/core';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';

const STORAGE_KEY = 'DELIVERY';

const createStoredValue = (
  checkoutId: string,
  { address }: CheckoutShipping,
  { id }: CheckoutShippingMethod,
) => [checkoutId, address?.id, id].join(' ');

/**
 * The shop's response doesn't say which shipping method is selected, only its price. If the price is missing too, the
 * app must remember which method the user selected. It uses the session storage, because the web app reloads when the
 * user comes back from a bank's page.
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

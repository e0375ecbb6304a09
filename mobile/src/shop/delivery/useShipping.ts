import { useCheckoutShippingQuery, useInvalidateCheckoutShipping } from '@mirvela/data/src/shop/delivery';
import { useResetInvoices } from '@mirvela/data/src/shop/invoice';
import { useInvalidateLastCheckoutQuery } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** Loads the delivery data of a basket. If the address changes, refetches the shipping methods and the invoices. */
export function useShipping(checkoutId: string) {
  const { data: shipping, isError, error, refetch } = useCheckoutShippingQuery(checkoutId);
  const { invalidate: invalidateShipping } = useInvalidateCheckoutShipping(checkoutId);
  const resetInvoices = useResetInvoices();
  const [areMethodsOutdated, setMethodsOutdated] = useState(false);

  const addressId = shipping && String(shipping.address?.id ?? '');
  const previousAddressId = useRef(addressId);
  const refetchShipping = useEffectEvent(async () => {
    resetInvoices(checkoutId);
    setMethodsOutdated(true);
    await invalidateShipping();
    setMethodsOutdated(false);
  });
  useEffect(() => {
    // The first address that loads isn't a change.
    const hasAddressChanged =
      previousAddressId.current !== undefined &&
      addressId !== undefined &&
      previousAddressId.current !== addressId;
    previousAddressId.current = addressId ?? previousAddressId.current;
    if (hasAddressChanged) refetchShipping();
  }, [addressId]);

  const refetchBasket = useEffectEvent(useInvalidateLastCheckoutQuery().invalidate);
  useEffect(() => {
    // The basket may have been paid for on another device. Its delivery can't change then, so load the new basket.
    if (isError) refetchBasket();
  }, [isError]);

  return { shipping, areMethodsOutdated, hasShippingError: isError && !shipping, error, refetch };
}

import { useCheckoutShippingQuery, useInvalidateCheckoutShipping } from '@mirvela/data/src/shop/delivery';
import { useResetInvoices } from '@mirvela/data/src/shop/invoice';
import { useInvalidateLastCheckoutQuery } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

/** Where a basket goes and how it can. For another address, methods and amounts are refetched. */
export function useShipping(checkoutId: string) {
  const { data: shipping, isError, error, refetch } = useCheckoutShippingQuery(checkoutId);
  const { invalidate } = useInvalidateCheckoutShipping(checkoutId);
  const forgetInvoices = useResetInvoices();
  const [isOutdated, setOutdated] = useState(false);

  const address = shipping && String(shipping.address?.id ?? '');
  const last = useRef(address);
  const refreshInvoices = useEffectEvent(async () => {
    forgetInvoices(checkoutId);
    setOutdated(true);
    await invalidate();
    setOutdated(false);
  });
  useEffect(() => {
    // The first address that is read isn't another one.
    const isOther = last.current !== undefined && address !== undefined && last.current !== address;
    last.current = address ?? last.current;
    if (isOther) refreshInvoices();
  }, [address]);

  const readBasket = useEffectEvent(useInvalidateLastCheckoutQuery().invalidate);
  useEffect(() => {
    // It may have been paid for on another device, and takes no address, method or time any more.
    if (isError) readBasket();
  }, [isError]);

  return { shipping, isOutdated, hasFailed: isError && !shipping, error, refetch };
}

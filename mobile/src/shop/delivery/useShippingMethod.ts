import {
  type CheckoutShipping,
  type CheckoutShippingMethod,
  useUpdateShippingMethodSelection,
} from '@mirvela/data/src/shop/delivery';
import { useInvalidateLastCheckoutQuery } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { useEffect, useEffectEvent, useState } from 'react';

/** Several quick choices read the basket once. */
const PAUSE = 600;

/**
 * How the basket comes. Each visit begins without a choice. None is left when the address has become another one, nor
 * of what the shop refuses or no longer offers.
 */
export function useShippingMethod(checkoutId: string, shipping?: CheckoutShipping) {
  const [chosen, setChosen] = useState<{ id: string; address: string }>();
  const selection = useUpdateShippingMethodSelection({
    onError: (_failure, { shippingMethodId }) =>
      setChosen((now) => (now?.id === String(shippingMethodId) ? undefined : now)),
  });
  const address = String(shipping?.address?.id);
  const method = shipping?.shippingMethods?.find(
    ({ id, isActive }) => isActive && String(id) === chosen?.id && address === chosen.address,
  );
  if (shipping && chosen && !method) setChosen(undefined);

  const isAccepted = selection.isSuccess && Boolean(method);
  // The basket's own total has changed with it.
  const { invalidate } = useInvalidateLastCheckoutQuery();
  const readBasket = useEffectEvent(invalidate);
  useEffect(() => {
    if (!isAccepted) return;
    const timer = setTimeout(() => readBasket(), PAUSE);
    return () => clearTimeout(timer);
  }, [isAccepted]);

  return {
    method,
    isChoosing: selection.isLoading,
    isAccepted,
    choose({ id }: CheckoutShippingMethod) {
      if (String(id) === chosen?.id) return;
      setChosen({ id: String(id), address });
      selection.mutate({ shippingMethodId: id, checkoutId });
    },
  };
}

import {
  type CheckoutShipping,
  type CheckoutShippingMethod,
  useUpdateShippingMethodSelection,
} from '@mirvela/data/src/shop/delivery';
import { useState } from 'react';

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

  return {
    method,
    isChoosing: selection.isLoading,
    isAccepted: selection.isSuccess && Boolean(method),
    choose({ id }: CheckoutShippingMethod) {
      if (String(id) === chosen?.id) return;
      setChosen({ id: String(id), address });
      selection.mutate({ shippingMethodId: id, checkoutId });
    },
  };
}

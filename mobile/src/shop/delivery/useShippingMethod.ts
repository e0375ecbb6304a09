import {
  type CheckoutShipping,
  type CheckoutShippingMethod,
  useUpdateShippingMethodSelection,
} from '@mirvela/data/src/shop/delivery';
import { useInvalidateLastCheckoutQuery } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { useEffect, useEffectEvent, useState } from 'react';

/** Because of this delay, several quick selections refetch the basket only once. */
const REFETCH_DELAY_MS = 600;

/**
 * The shipping method that the user selects on this page. No method is selected when the page opens. The selection is
 * cleared if the address changes, or if the shop rejects the method or no longer offers it.
 */
export function useShippingMethod(checkoutId: string, shipping?: CheckoutShipping) {
  const [selectedMethod, setSelectedMethod] = useState<{ id: string; addressId: string }>();
  const selectionMutation = useUpdateShippingMethodSelection({
    onError: (_error, { shippingMethodId }) =>
      setSelectedMethod((current) => (current?.id === String(shippingMethodId) ? undefined : current)),
  });
  const addressId = String(shipping?.address?.id);
  const method = shipping?.shippingMethods?.find(
    ({ id, isActive }) =>
      isActive && String(id) === selectedMethod?.id && addressId === selectedMethod.addressId,
  );
  if (shipping && selectedMethod && !method) setSelectedMethod(undefined);

  const isAccepted = selectionMutation.isSuccess && Boolean(method);
  // Refetch the basket after a selection, because its total includes the delivery price.
  const { invalidate } = useInvalidateLastCheckoutQuery();
  const refetchBasket = useEffectEvent(invalidate);
  useEffect(() => {
    if (!isAccepted) return;
    const timer = setTimeout(() => refetchBasket(), REFETCH_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isAccepted]);

  return {
    method,
    isSelecting: selectionMutation.isLoading,
    isAccepted,
    selectMethod({ id }: CheckoutShippingMethod) {
      if (String(id) === selectedMethod?.id) return;
      setSelectedMethod({ id: String(id), addressId });
      selectionMutation.mutate({ shippingMethodId: id, checkoutId });
    },
  };
}

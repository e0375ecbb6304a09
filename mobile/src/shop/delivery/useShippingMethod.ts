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
  const [requestedMethod, setRequestedMethod] = useState<{ methodId: string; addressId: string }>();
  const selectionMutation = useUpdateShippingMethodSelection({
    onError: (_error, { shippingMethodId }) =>
      setRequestedMethod((currentSelection) =>
        currentSelection?.methodId === String(shippingMethodId) ? undefined : currentSelection,
      ),
  });
  const addressId = String(shipping?.address?.id);
  const selectedMethod = shipping?.shippingMethods?.find(
    ({ id, isActive }) =>
      isActive && String(id) === requestedMethod?.methodId && addressId === requestedMethod.addressId,
  );
  if (shipping && requestedMethod && !selectedMethod) setRequestedMethod(undefined);

  const isMethodAccepted = selectionMutation.isSuccess && Boolean(selectedMethod);
  // Refetch the basket after a selection, because its total includes the delivery price.
  const { invalidate } = useInvalidateLastCheckoutQuery();
  const refetchBasket = useEffectEvent(invalidate);
  useEffect(() => {
    if (!isMethodAccepted) return;
    const timer = setTimeout(() => refetchBasket(), REFETCH_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isMethodAccepted]);

  return {
    selectedMethod,
    isSelectingMethod: selectionMutation.isLoading,
    isMethodAccepted,
    selectMethod({ id }: CheckoutShippingMethod) {
      if (String(id) === requestedMethod?.methodId) return;
      setRequestedMethod({ methodId: String(id), addressId });
      selectionMutation.mutate({ shippingMethodId: id, checkoutId });
    },
  };
}

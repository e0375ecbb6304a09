import { showToast } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { getErrorMessage } from '@mirvela/data/src/errors/errors';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import type { CheckoutShipping, useCheckoutShippingQuery } from '@mirvela/data/src/shop/delivery';
import { useResetInvoices } from '@mirvela/data/src/shop/invoice';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES, useIsScreenFocused } from '@mirvela/navigation';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { isDeliveryIncomplete } from '../delivery/deliveryChoices';
import { wasShippingMethodSelected } from '../delivery/savedShippingMethod';

function getAddressText({ address }: CheckoutShipping) {
  if (!address) return '';
  const { id, city, fullAddress, plaque: houseNumber, unit } = address;
  return [id, city, fullAddress, houseNumber, unit].join();
}

/** Before a payment, checks that all delivery options are selected and that the user has seen the address. */
export function useDeliveryCheck(
  checkoutId: string,
  shippingQuery: ReturnType<typeof useCheckoutShippingQuery>,
) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.E_COMMERCE_CHECKOUT' });
  const { queryClient } = useQueryClient();
  const resetInvoices = useResetInvoices();
  const isScreenFocused = useIsScreenFocused();

  // Remember the address that the page showed when it got focus. If a later refetch changes the address on the screen,
  // the user may not notice it.
  const isFocused = useIsFocused();
  const seenAddressText = useRef<string>(undefined);
  const currentAddressText = shippingQuery.data && getAddressText(shippingQuery.data);
  useEffect(() => {
    seenAddressText.current = undefined;
  }, [isFocused, checkoutId]);
  useEffect(() => {
    seenAddressText.current ??= currentAddressText;
  }, [isFocused, checkoutId, currentAddressText]);

  return {
    /** Refetches the delivery. If its address has changed or the request fails, shows a toast and returns undefined. */
    async refetchWithAddressCheck() {
      try {
        const { data } = await shippingQuery.refetch({ throwOnError: true });
        // If there is no address, `ensureDeliveryComplete` opens the delivery page, where the user can add one.
        if (!data?.address || getAddressText(data) === seenAddressText.current) return data;
        seenAddressText.current = getAddressText(data);
        resetInvoices(checkoutId);
        showToast({ text: t('ADDRESS_CHANGED', { address: data.address.fullAddress }), duration: 6000 });
      } catch (error) {
        const text = getErrorMessage(error);
        if (text) showToast({ text });
      }
      return undefined;
    },
    /**
     * Returns whether the user has chosen an address, a shipping method and, if necessary, a time slot. If not, opens
     * the delivery page. This can happen if a link has opened the payment page directly.
     */
    ensureDeliveryComplete(latestShipping: CheckoutShipping) {
      if (
        !isDeliveryIncomplete(latestShipping, FetchApi.getServerTime(), (method) =>
          wasShippingMethodSelected(checkoutId, latestShipping, method),
        )
      )
        return true;
      // Don't open the delivery page if the user has moved on to another screen in the meantime.
      if (!isScreenFocused()) return false;
      showToast({ text: t('DELIVERY_MISSING') });
      // The cached time slots may be in the past. Refetch them for the delivery page.
      queryClient.invalidateQueries({ queryKey: [URLS.TIME_SLOTS] });
      goTo(PAGES.BASKET_SHIPMENT.COMPONENT);
      return false;
    },
  };
}

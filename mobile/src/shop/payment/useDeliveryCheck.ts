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
import { isDeliveryIncomplete } from '../delivery/model';
import { isSavedShippingMethod } from '../delivery/savedShippingMethod';

const placeOf = ({ address }: CheckoutShipping) =>
  address ? [address.id, address.city, address.fullAddress, address.plaque, address.unit].join() : '';

/** Whether a basket that is about to be paid for goes where she knows, and all is settled about the way. */
export function useDeliveryCheck(checkoutId: string, shipping: ReturnType<typeof useCheckoutShippingQuery>) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.E_COMMERCE_CHECKOUT' });
  const { queryClient } = useQueryClient();
  const forgetInvoices = useResetInvoices();
  const isInFront = useIsScreenFocused();

  // As it was when she came to the page: what is refetched beneath her eyes, nobody has told her.
  const isFocused = useIsFocused();
  const known = useRef<string>(undefined);
  const place = shipping.data && placeOf(shipping.data);
  useEffect(() => {
    known.current = undefined;
  }, [isFocused, checkoutId]);
  useEffect(() => {
    known.current ??= place;
  }, [isFocused, checkoutId, place]);

  return {
    /** Returns the delivery as the shop has it now, or nothing when it goes elsewhere or can't be read: that has been told. */
    async fetchIfUnchanged() {
      try {
        const { data } = await shipping.refetch({ throwOnError: true });
        // Without an address the delivery asks for one.
        if (!data?.address || placeOf(data) === known.current) return data;
        known.current = placeOf(data);
        forgetInvoices(checkoutId);
        showToast({ text: t('ADDRESS_CHANGED', { address: data.address.fullAddress }), duration: 6000 });
      } catch (failure) {
        const text = getErrorMessage(failure);
        if (text) showToast({ text });
      }
      return undefined;
    },
    /** A link may lead past the delivery. What it still asks for is asked there. */
    isComplete(delivery: CheckoutShipping) {
      if (
        !isDeliveryIncomplete(delivery, FetchApi.getServerTime(), (method) =>
          isSavedShippingMethod(checkoutId, delivery, method),
        )
      )
        return true;
      // Who has gone on meanwhile isn't called away from there.
      if (!isInFront()) return false;
      showToast({ text: t('DELIVERY_MISSING') });
      // Its page may still offer yesterday's times.
      queryClient.invalidateQueries({ queryKey: [URLS.TIME_SLOTS] });
      goTo(PAGES.BASKET_SHIPMENT.COMPONENT);
      return false;
    },
  };
}

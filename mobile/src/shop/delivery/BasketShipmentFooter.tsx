import { GlobalEvents, useGlobalEvent } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import type {
  CheckoutShipping,
  CheckoutShippingMethod,
  ShipmentTimeSlot,
} from '@mirvela/data/src/shop/delivery';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { useBasketCache } from '@mirvela/shop/src/basket/useBasketCache';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import { InputFieldModal } from '../../common/contact/InputFieldModal';
import { ECommerceFooter } from '../steps/ECommerceFooter';
import { useAvailabilityCheck } from '../steps/useAvailabilityCheck';
import { findMissingChoice, getSelectedSlot } from './deliveryChoices';
import { saveShippingMethod } from './savedShippingMethod';

type Props = {
  /** Undefined until the delivery data has loaded. The button is disabled until then. */
  shippingData?: CheckoutShipping;
  /** The selected shipping method. */
  shippingMethod?: CheckoutShippingMethod;
  /** By default, this depends on the shipping method. */
  shouldSelectTimeSlot?: boolean;
  /** If given, the selected time slot must be one of these. Otherwise the user must select another one. */
  availableSlots?: ShipmentTimeSlot[];
  loading: boolean;
  onSelectAddressPress: () => void;
  onSelectShippingMethodPress: () => void;
  onSelectTimePress: () => void;
};

/** The button names the next missing choice and leads to it. When nothing is missing, it opens the payment page. */
export function BasketShipmentFooter({
  shippingData,
  shippingMethod,
  shouldSelectTimeSlot,
  availableSlots,
  loading,
  onSelectAddressPress,
  onSelectShippingMethodPress,
  onSelectTimePress,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.BASKET_SHIPMENT_FOOTER',
  });
  const { data: profile } = useProfileQuery(false);
  const { checkAvailability, isChecking } = useAvailabilityCheck();
  const { getCachedBasket } = useBasketCache();
  const [isPhoneModalVisible, setPhoneModalVisible] = useState(false);
  useGlobalEvent(GlobalEvents.CloseInputModal, () => setPhoneModalVisible(false));

  async function confirm() {
    const checkoutId = getCachedBasket()?.id;
    if (!(await checkAvailability())) return;
    if (checkoutId && shippingData && shippingMethod)
      saveShippingMethod(checkoutId, shippingData, shippingMethod);
    Analytics.logEvent(AnalyticsEvents.ECommerceShipmentConfirm);
    // The shop sends messages about the delivery to the user's phone number, so it's required before the payment.
    if (profile?.phone) goTo(PAGES.E_COMMERCE_CHECKOUT.COMPONENT);
    else setPhoneModalVisible(true);
  }

  const selectedSlot = shippingData && getSelectedSlot(shippingData);
  const missingChoice = findMissingChoice({
    shipping: shippingData ?? {},
    method: shippingMethod,
    isTimeSlotRequired: shouldSelectTimeSlot,
    slots: availableSlots ?? (selectedSlot && [selectedSlot]),
  });
  const { label, onPress } = {
    address: { label: t('SELECT_ADDRESS'), onPress: onSelectAddressPress },
    method: { label: t('SELECT_SHIPPING_TYPE'), onPress: onSelectShippingMethodPress },
    timeSlot: { label: t('SELECT_SHIPPING_TIME'), onPress: onSelectTimePress },
    nothing: { label: t('CONTINUE'), onPress: confirm },
  }[missingChoice];

  return (
    <>
      <ECommerceFooter
        summaryType={CheckoutSummaryType.Shipping}
        label={label}
        loading={loading || isChecking}
        disabled={loading || !shippingData}
        onPress={onPress}
      />
      <InputFieldModal
        visible={isPhoneModalVisible}
        caption={t('MODAL_CAPTION')}
        params={{ inputType: 'phone', actionType: 'add', value: '' }}
        onClose={() => setPhoneModalVisible(false)}
      />
    </>
  );
}

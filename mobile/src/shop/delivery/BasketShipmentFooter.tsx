import { GlobalEvents, useGlobalEvent } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import { InputFieldModal } from '../../common/contact/InputFieldModal';
import { ECommerceFooter } from '../steps/ECommerceFooter';
import { useAvailabilityCheck } from '../steps/useAvailabilityCheck';
import type { MissingChoice } from './deliveryChoices';

type Props = {
  missingChoice: MissingChoice;
  loading: boolean;
  onSelectAddressPress: () => void;
  onSelectShippingMethodPress: () => void;
  onSelectTimePress: () => void;
  /** Called when all choices are made and all products are available. */
  onConfirm: () => void;
};

/** The button names the next missing choice and leads to it. When nothing is missing, it opens the payment page. */
export function BasketShipmentFooter({
  missingChoice,
  loading,
  onSelectAddressPress,
  onSelectShippingMethodPress,
  onSelectTimePress,
  onConfirm,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.BASKET_SHIPMENT_FOOTER',
  });
  const { data: profile } = useProfileQuery(false);
  const { checkAvailability, isChecking } = useAvailabilityCheck();
  const [isPhoneModalVisible, setPhoneModalVisible] = useState(false);
  useGlobalEvent(GlobalEvents.CloseInputModal, () => setPhoneModalVisible(false));

  async function confirm() {
    if (!(await checkAvailability())) return;
    onConfirm();
    Analytics.logEvent(AnalyticsEvents.ECommerceShipmentConfirm);
    // The shop sends messages about the delivery to the user's phone number, so it's required before the payment.
    if (profile?.phone) goTo(PAGES.E_COMMERCE_CHECKOUT.COMPONENT);
    else setPhoneModalVisible(true);
  }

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
        disabled={loading}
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

import { GlobalEvents, useGlobalEvent } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import { InputFieldModal } from '../../common/contact/InputFieldModal';
import { ECommerceFooter } from '../steps/ECommerceFooter';
import { useLinesCheck } from '../steps/useLinesCheck';
import type { MissingChoice } from './model';

type Props = {
  missing: MissingChoice;
  loading: boolean;
  onSelectAddressPress: () => void;
  onSelectShippingMethodPress: () => void;
  onSelectTimePress: () => void;
  /** Nothing is missing, and the basket can be bought. */
  onConfirm: () => void;
};

/** The one button of the step: it names what is missing and leads there, and on to the payment in the end. */
export function BasketShipmentFooter({
  missing,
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
  const { check, isChecking } = useLinesCheck();
  const [isAsking, ask] = useState(false);
  useGlobalEvent(GlobalEvents.CloseInputModal, () => ask(false));

  async function confirm() {
    if (!(await check())) return;
    onConfirm();
    Analytics.logEvent(AnalyticsEvents.ECommerceShipmentConfirm);
    // The shop writes to her about the delivery.
    if (profile?.phone) goTo(PAGES.E_COMMERCE_CHECKOUT.COMPONENT);
    else ask(true);
  }

  const { label, onPress } = {
    address: { label: t('SELECT_ADDRESS'), onPress: onSelectAddressPress },
    method: { label: t('SELECT_SHIPPING_TYPE'), onPress: onSelectShippingMethodPress },
    time: { label: t('SELECT_SHIPPING_TIME'), onPress: onSelectTimePress },
    nothing: { label: t('CONTINUE'), onPress: confirm },
  }[missing];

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
        visible={isAsking}
        caption={t('MODAL_CAPTION')}
        params={{ inputType: 'phone', actionType: 'add', value: '' }}
        onClose={() => ask(false)}
      />
    </>
  );
}

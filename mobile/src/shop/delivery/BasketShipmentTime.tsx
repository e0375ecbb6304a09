import { showToast } from '@mirvela/core';
import {
  type CheckoutShipping,
  type CheckoutShippingMethod,
  type useShipmentTimeListQuery,
  useUnsetShipmentTimeMutation,
  useUpdateCheckoutShipping,
} from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatSlot } from '../steps/formatSlot';
import { getChosenSlot, isSameSlot } from './model';
import { PillButton } from './PillButton';
import { ShipmentSection } from './ShipmentSection';
import { ShipmentTimeBottomSheet, type ShipmentTimeSheetHandle } from './ShipmentTimeBottomSheet';

export type ShipmentTimeHandle = { openSelectTimeBottomSheet: () => void };

type Props = {
  ref?: Ref<ShipmentTimeHandle>;
  checkoutId: string;
  shippingData: CheckoutShipping;
  selectedShippingMethodId: CheckoutShippingMethod['id'];
  /** The times of this method. */
  slots: ReturnType<typeof useShipmentTimeListQuery>;
};

/** When the basket comes. A time that is no longer offered goes without a word, and she chooses anew. */
export function BasketShipmentTime({
  ref,
  checkoutId,
  shippingData,
  selectedShippingMethodId,
  slots,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.BASKET_SHIPMENT_TIME',
  });
  const sheet = useRef<ShipmentTimeSheetHandle>(null);
  const { callback: update } = useUpdateCheckoutShipping(checkoutId);
  const { mutate: unset, isLoading: isUnsetting } = useUnsetShipmentTimeMutation();
  const { data: offered, isFetching, isError, refetch } = slots;

  const chosen = getChosenSlot(shippingData);
  const isGone =
    Boolean(shippingData.selectedStartTime && offered) &&
    !isFetching &&
    !offered?.some((slot) => isSameSlot(slot, chosen));
  const drop = useEffectEvent(async () => {
    if (isUnsetting) return;
    await update({ selectedStartTime: null, selectedEndTime: null });
    unset({ checkoutId });
  });
  useEffect(() => {
    if (isGone) drop();
  }, [isGone]);

  function open() {
    // Without times there would be nothing to choose from.
    if (isError) refetch();
    sheet.current?.open();
  }
  function change() {
    Analytics.logEvent(AnalyticsEvents.ECommerceEditDeliveryTimeInShipment);
    open();
  }
  useImperativeHandle(ref, () => ({ openSelectTimeBottomSheet: change }));

  const words = chosen && formatSlot(chosen);
  return (
    <ShipmentSection icon="Calendar" title={t('TITLE')}>
      {words ? (
        <View style={styles.chosen}>
          <Text style={styles.time}>{`${words.date} - ${t('HOUR', words)}`}</Text>
          <Button
            type="text"
            label={t('CHANGE_TIME')}
            leftIcon={{ name: 'ChevronLeft' }}
            style={styles.change}
            onPress={change}
          />
        </View>
      ) : (
        <PillButton
          icon="CalendarPlus"
          label={t('CHOOSE_TIME')}
          loading={isFetching}
          onPress={() => (shippingData.address ? open() : showToast({ text: t('SUBMIT_ADDRESS_FIRST') }))}
        />
      )}
      <ShipmentTimeBottomSheet
        ref={sheet}
        title={t('TITLE')}
        timeSlots={offered}
        isLoading={isFetching}
        checkoutId={checkoutId}
        shippingData={shippingData}
        selectedShippingMethodId={selectedShippingMethodId}
      />
    </ShipmentSection>
  );
}

const styles = StyleSheet.create({
  chosen: { gap: 4, paddingRight: 32 },
  time: { fontSize: 14, lineHeight: 24 },
  change: { alignSelf: 'flex-start' },
});

/*
 * Shows the delivery time of a checkout and opens the sheet in which it's chosen. The selected
 * slot comes from `shippingData`, the available ones from a query, and comparing the two decides
 * whether the selection must be cleared. The sheet stays mounted below the content and receives
 * the state of the same query, so opening it needs no further data. A parent can open it through
 * the ref.
 */
import { showToast } from '@mirvela/core';
import {
  type CheckoutShipping,
  type CheckoutShippingMethod,
  useShipmentTimeListQuery,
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
import { getSelectedSlot, isSameSlot } from './deliveryChoices';
import { SelectDeliveryOptionButton } from './SelectDeliveryOptionButton';
import { ShipmentSection } from './ShipmentSection';
import { ShipmentTimeBottomSheet, type ShipmentTimeSheetHandle } from './ShipmentTimeBottomSheet';

export type ShipmentTimeHandle = { openSelectTimeBottomSheet: () => void };

type Props = {
  ref?: Ref<ShipmentTimeHandle>;
  checkoutId: string;
  shippingData: CheckoutShipping;
  selectedShippingMethodId: CheckoutShippingMethod['id'];
};

/** Lets the user select a time slot. If the selected one is no longer available, it's cleared without a message. */
export function BasketShipmentTime({
  ref,
  checkoutId,
  shippingData: shipping,
  selectedShippingMethodId,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.BASKET_SHIPMENT_TIME',
  });
  const sheet = useRef<ShipmentTimeSheetHandle>(null);
  const { callback: updateShipping } = useUpdateCheckoutShipping(checkoutId);
  const { mutate: unsetTime, isLoading: isUnsetting } = useUnsetShipmentTimeMutation();
  const {
    data: availableSlots,
    isFetching,
    isError,
    refetch,
  } = useShipmentTimeListQuery(checkoutId, selectedShippingMethodId);

  // Needs both a start and an end. With one of them missing, the section shows the button for a
  // first choice.
  const selectedSlot = getSelectedSlot(shipping);
  // False while there's nothing to compare or a fetch is running, because the list may be about to
  // change. With a selection of 09:00 to 12:00, a list that holds just 12:00 to 15:00 gives true,
  // and so does an empty list. A start without an end matches no slot, so it's cleared too.
  const isSlotUnavailable =
    Boolean(shipping.selectedStartTime && availableSlots) &&
    !isFetching &&
    !availableSlots?.some((slot) => isSameSlot(slot, selectedSlot));
  // As an effect event, this reads the latest `isUnsetting` and `checkoutId` without making them
  // dependencies of the effect. The mutation starts after the update has finished, and not at all
  // if the update rejects.
  const clearSlot = useEffectEvent(async () => {
    if (isUnsetting) return;
    await updateShipping({ selectedStartTime: null, selectedEndTime: null });
    unsetTime({ checkoutId });
  });
  // Depends on the flag alone, so a slot that stays unavailable over several renders is cleared
  // once. The flag must turn false before the effect can clear again.
  useEffect(() => {
    if (isSlotUnavailable) clearSlot();
  }, [isSlotUnavailable]);

  // The sheet opens without waiting for the reload. Meanwhile `isFetching` makes it show a
  // spinner.
  function openSheet() {
    // After an error, load the time slots again. Otherwise the sheet would be empty.
    if (isError) refetch();
    sheet.current?.open();
  }
  // Logs an edit before opening. The button for a first choice calls `openSheet` directly, so a
  // first choice isn't logged as an edit.
  function openSheetToChangeTime() {
    Analytics.logEvent(AnalyticsEvents.ECommerceEditDeliveryTimeInShipment);
    openSheet();
  }
  // Opening through the ref counts as an edit in the analytics, like the change button. It doesn't
  // look at the address; that check belongs to the button for a first choice.
  useImperativeHandle(ref, () => ({ openSelectTimeBottomSheet: openSheetToChangeTime }));

  // Undefined without a selected slot, which switches the section to the selection button. The
  // same object also fills the placeholders of the `HOUR` text.
  const slotTexts = selectedSlot && formatSlot(selectedSlot);
  return (
    <ShipmentSection icon="Calendar" title={t('TITLE')}>
      {slotTexts ? (
        <View style={styles.selectedTime}>
          <Text style={styles.time}>{`${slotTexts.date} - ${t('HOUR', slotTexts)}`}</Text>
          <Button
            type="text"
            label={t('CHANGE_TIME')}
            leftIcon={{ name: 'ChevronLeft' }}
            style={styles.changeButton}
            onPress={openSheetToChangeTime}
          />
        </View>
      ) : (
        <SelectDeliveryOptionButton
          icon="CalendarPlus"
          label={t('CHOOSE_TIME')}
          loading={isFetching}
          onPress={() => (shipping.address ? openSheet() : showToast({ text: t('SUBMIT_ADDRESS_FIRST') }))}
        />
      )}
      <ShipmentTimeBottomSheet
        ref={sheet}
        title={t('TITLE')}
        timeSlots={availableSlots}
        isLoading={isFetching}
        checkoutId={checkoutId}
        shippingData={shipping}
        selectedShippingMethodId={selectedShippingMethodId}
      />
    </ShipmentSection>
  );
}

const styles = StyleSheet.create({
  selectedTime: { gap: 4, paddingRight: 32 },
  time: { fontSize: 14, lineHeight: 24 },
  changeButton: { alignSelf: 'flex-start' },
});

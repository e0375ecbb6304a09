/*
 * Lists the available time slots in a bottom sheet and saves the one that is pressed. The parent
 * opens the sheet through a ref and passes in the slots and their loading state. A press starts
 * the mutation, a spinner replaces the list while it runs, and the callback given to the mutation
 * hook closes the sheet. The checked radio follows `shippingData`, not the press, so it moves when
 * the parent passes new data.
 */
import { isWeb } from '@mirvela/core';
import {
  type CheckoutShipping,
  type CheckoutShippingMethod,
  type ShipmentTimeSlot,
  useShipmentTimeMutation,
} from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { Radio } from '@mirvela/ui/src/choice/Radio';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment, type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatSlot } from '../steps/formatSlot';
import { getSelectedSlot, isComplete, isSameSlot } from './deliveryChoices';

export type ShipmentTimeSheetHandle = { open: () => void };

type Props = {
  ref?: Ref<ShipmentTimeSheetHandle>;
  title: string;
  /** Undefined until the time slots have loaded. */
  timeSlots?: ShipmentTimeSlot[];
  /**
   * Takes precedence over `timeSlots`: slots that are already there are hidden behind the spinner
   * while this is true.
   */
  isLoading?: boolean;
  checkoutId: string;
  shippingData: CheckoutShipping;
  selectedShippingMethodId: CheckoutShippingMethod['id'];
};

export function ShipmentTimeBottomSheet({
  ref,
  title,
  timeSlots = [],
  isLoading = false,
  checkoutId,
  shippingData,
  selectedShippingMethodId: shippingMethodId,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.TIME_BOTTOM_SHEET',
  });
  const sheet = useRef<BottomSheetHandle>(null);
  // The empty dependency list is enough, because `sheet.current` is read when `open` is called,
  // not when the handle is created.
  useImperativeHandle(ref, () => ({ open: () => sheet.current?.present() }), []);
  // Logging and closing happen here rather than in `onPress`, so a press alone neither counts as a
  // choice nor closes the sheet.
  const slotMutation = useShipmentTimeMutation(() => {
    Analytics.logEvent(AnalyticsEvents.ECommerceChooseDeliveryTimeInShipment);
    sheet.current?.dismiss();
  });
  // Undefined if the start or the end is missing. No radio is checked then.
  const selectedSlot = getSelectedSlot(shippingData);

  return (
    <BottomSheet ref={sheet} closeable webOnly={isWeb} header={<SheetTitle size={14}>{title}</SheetTitle>}>
      {slotMutation.isLoading || isLoading ? (
        <View style={styles.loading}>
          <Spinner size={56} color={tokens.PRIMARY.REGULAR} />
        </View>
      ) : (
        <View role="radiogroup" aria-label={title} style={styles.slots}>
          {timeSlots.filter(isComplete).map((slot, index) => {
            // Incomplete slots are filtered out before this point, so `index` counts the visible
            // ones and the first visible slot has no divider above it. The start serves as the
            // key, so the starts in the list must differ.
            const { date, start, end } = formatSlot(slot);
            // Used for both the visible text and the spoken label, so the two can't drift apart.
            const hours = `${t('HOUR')} ${start}-${end}`;
            // Compares the texts, not the moments. 09:00 at +03:30 and 05:30 in UTC are the same
            // moment, but a slot written one way isn't checked if the selection is written the
            // other way.
            const isSelected = isSameSlot(slot, selectedSlot);
            return (
              <Fragment key={slot.start}>
                {index > 0 && <Divider />}
                <Press
                  fadeOnPress
                  role="radio"
                  aria-checked={isSelected}
                  aria-label={`${date}، ${hours}`}
                  style={styles.slot}
                  onPress={() =>
                    slotMutation.mutate({
                      checkoutId,
                      shippingMethodId,
                      startTime: slot.start,
                      endTime: slot.end,
                    })
                  }
                >
                  <Radio selected={isSelected} />
                  <View style={styles.slotTexts}>
                    <Text>{date}</Text>
                    <Text style={[styles.hours, { color: tokens.TEXT.REGULAR }]}>{hours}</Text>
                  </View>
                </Press>
              </Fragment>
            );
          })}
        </View>
      )}
    </BottomSheet>
  );
}

/**
 * The loading view has a fixed height, so the sheet doesn't shrink to the size of the spinner
 * while the list is away.
 */
const styles = StyleSheet.create({
  loading: { alignItems: 'center', justifyContent: 'center', height: 223 },
  slots: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  slot: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, paddingVertical: 16 },
  slotTexts: { flexShrink: 1, gap: 4 },
  hours: { fontSize: 12 },
});

import { GlobalEvents, joinTexts, useGlobalEvent } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { useCreateReservationMutation } from '@mirvela/data/src/telehealth/booking';
import type { DoctorVisitTypeOption, TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo, useIsScreenFocused, useParams } from '@mirvela/navigation';
import { useBooking } from '@mirvela/payment/src/outcome/useBooking';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button, type ButtonProps } from '@mirvela/ui/src/basics/Button';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Price } from '@mirvela/ui/src/values/Price';
import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { InputFieldModal } from '../../common/contact/InputFieldModal';
import { parseNumericCategoryId } from './parseCategoryId';

/** Why the user is asked for a phone number. */
const DoctorFooterIntent = { Reservation: 'reservation', Notification: 'notify' } as const;
type DoctorFooterIntent = (typeof DoctorFooterIntent)[keyof typeof DoctorFooterIntent];

type DoctorFields = Pick<
  TelehealthDoctorDetail,
  'isOnline' | 'specialistTitle' | 'hasActiveOnlineNotification' | 'firstName' | 'lastName'
>;

type Props = Partial<DoctorFields> & {
  /** `false` until the doctor has loaded. The button can't be used before. */
  isDoctorLoaded?: boolean;
  isLoading: boolean;
  /** The category in which the user has found the doctor. */
  categoryId?: number | string;
  selectedVisitType?: DoctorVisitTypeOption;
  /** Called if the user presses the button before selecting a visit type. */
  onChoosePress: () => void;
  /** Turns on the notification for when the doctor is online again. */
  onNotify: () => void;
  /** Turns that notification off. */
  onCancelNotify: () => void;
};

/**
 * The button at the bottom of a doctor's page. It books the selected visit type, or asks the user to select one. While
 * the doctor is offline, the user can instead turn on a notification for when the doctor is online again.
 */
export function DoctorDetailFooter({
  isOnline = false,
  specialistTitle,
  hasActiveOnlineNotification = false,
  firstName,
  lastName,
  isDoctorLoaded = true,
  isLoading,
  categoryId: categoryIdParam,
  selectedVisitType,
  onChoosePress: onPressWithoutVisitType,
  onNotify: turnOnNotification,
  onCancelNotify: turnOffNotification,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_DETAIL_FOOTER' });
  // Some screens pass the id as a number, but the clinic's API expects text.
  const id = String(useParams('DoctorDetail').id);
  const isScreenFocused = useIsScreenFocused();
  const profileQuery = useProfileQuery();
  const { data: profile } = profileQuery;
  const [actionAfterPhoneNumber, setActionAfterPhoneNumber] = useState<DoctorFooterIntent>();
  const [isPhoneModalOpen, setIsPhoneModalOpen] = useState(false);
  const [phoneModalParams, setPhoneModalParams] =
    useState<ComponentProps<typeof InputFieldModal>['params']>();
  useGlobalEvent(GlobalEvents.CloseInputModal, () => setIsPhoneModalOpen(false));

  const { sendBooking, showToastIfNavigatedAway } = useBooking(joinTexts(firstName, lastName) || undefined);
  const reservationMutation = useCreateReservationMutation(
    (response) => {
      const { code: reservationId, session } = response.data;
      // If the user has opened another screen in the meantime, stay there and only show a toast.
      if (isScreenFocused())
        pushTo((session ? PAGES.CHAT : PAGES.CLINIC_CHECKOUT).COMPONENT, { reservationId });
      else showToastIfNavigatedAway(response);
    },
    undefined,
    sendBooking,
  );

  function askForPhoneNumber(newReason: DoctorFooterIntent, pendingAction: typeof phoneModalParams) {
    setActionAfterPhoneNumber(newReason);
    setPhoneModalParams({ inputType: 'phone', actionType: 'add', value: '', ...pendingAction });
    setIsPhoneModalOpen(true);
  }

  /** Calls `action` with the profile. If the profile couldn't be loaded before, requests it again first. */
  async function runWithProfile(action: (profile: AccountProfile) => void) {
    const loadedProfile = profile ?? (await profileQuery.refetch()).data;
    if (loadedProfile && isScreenFocused()) action(loadedProfile);
  }

  function bookVisit({ id: doctorVisitType }: DoctorVisitTypeOption, { phone }: AccountProfile) {
    const categoryId = parseNumericCategoryId(categoryIdParam);
    const booking = { ...(categoryId !== undefined && { categoryId }), doctorVisitType };
    if (!phone) return askForPhoneNumber(DoctorFooterIntent.Reservation, booking);
    Analytics.logEvent(AnalyticsEvents.TelehealthConfirmDoctor, { id });
    reservationMutation.mutate({ ...booking, doctorId: id });
  }

  function requestNotification({ phone }: AccountProfile) {
    if (phone) turnOnNotification();
    else askForPhoneNumber(DoctorFooterIntent.Notification, { doctorId: id });
  }

  function getButtonProps(): Pick<ButtonProps, 'type' | 'label' | 'rightIcon' | 'onPress' | 'disabled'> {
    const rightIcon = { name: 'RemindMe', size: 20 };
    if (!isDoctorLoaded) return { label: t('CONTINUE'), disabled: !isLoading };
    if (!isOnline)
      return hasActiveOnlineNotification
        ? { type: 'outlined', label: t('CANCEL_NOTIFICATION'), rightIcon, onPress: turnOffNotification }
        : { label: t('NOTIFY_ME'), rightIcon, onPress: () => runWithProfile(requestNotification) };
    if (selectedVisitType)
      return {
        label: t('CONTINUE'),
        onPress: () => runWithProfile((loadedProfile) => bookVisit(selectedVisitType, loadedProfile)),
      };
    return {
      label: t('CHOOSE_RESERVATION', { title: specialistTitle }),
      onPress: onPressWithoutVisitType,
    };
  }

  return (
    <>
      {isOnline && selectedVisitType && (
        <View style={styles.priceRow}>
          <Text>{t('PAYABLE_AMOUNT')}</Text>
          <Price showFree value={selectedVisitType.price} alignment="left" />
        </View>
      )}
      <Button
        fullWidth
        labelStyle={styles.label}
        // The profile says whether the user has a phone number.
        loading={isLoading || profileQuery.isInitialLoading || reservationMutation.isLoading}
        {...getButtonProps()}
      />
      <InputFieldModal
        visible={isPhoneModalOpen}
        caption={t(
          actionAfterPhoneNumber === DoctorFooterIntent.Reservation
            ? 'MODAL_CAPTION_FOR_VISIT'
            : 'MODAL_CAPTION_FOR_NOTIFY_ME',
        )}
        params={phoneModalParams}
        onClose={() => setIsPhoneModalOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  priceRow: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 8,
  },
  label: { fontFamily: FONTS.PERSIAN.BOLD },
});

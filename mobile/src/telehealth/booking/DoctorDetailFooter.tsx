import { GlobalEvents, useGlobalEvent } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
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
import { parseCategoryNumber } from './parseCategoryId';

/** What the phone number is needed for. */
const DoctorFooterIntent = { Reservation: 'reservation', Notification: 'notify' } as const;
type DoctorFooterIntent = (typeof DoctorFooterIntent)[keyof typeof DoctorFooterIntent];

type Props = {
  /** Absent until it has been read. */
  doctor?: TelehealthDoctorDetail;
  isLoading: boolean;
  selectedVisitType?: DoctorVisitTypeOption;
  onChoosePress: () => void;
  onNotify: () => void;
  onCancelNotify: () => void;
};

/** The one thing to do on a doctor's page: book, choose first, or be told when the doctor is there. */
export function DoctorDetailFooter({
  doctor,
  isLoading,
  selectedVisitType,
  onChoosePress,
  onNotify,
  onCancelNotify,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_DETAIL_FOOTER' });
  const { id: givenId, categoryId: givenCategory } = useParams('DoctorDetail');
  // Lists give a number, and the clinic takes text.
  const id = String(givenId);
  const isInFront = useIsScreenFocused();
  const { data: profile } = useProfileQuery();
  const [intent, setIntent] = useState<DoctorFooterIntent>();
  const [isAsking, ask] = useState(false);
  const [pending, setPending] = useState<ComponentProps<typeof InputFieldModal>['params']>();
  useGlobalEvent(GlobalEvents.CloseInputModal, () => ask(false));

  const { sendBooking, showToastIfNavigatedAway } = useBooking(
    doctor && `${doctor.firstName} ${doctor.lastName}`,
  );
  const reservation = useCreateReservationMutation(
    (reply) => {
      const { code, session } = reply.data;
      // Who has gone on meanwhile isn't called away from there.
      if (isInFront())
        pushTo((session ? PAGES.CHAT : PAGES.CLINIC_CHECKOUT).COMPONENT, { reservationId: code });
      else showToastIfNavigatedAway(reply);
    },
    undefined,
    sendBooking,
  );

  function askForPhone(needed: DoctorFooterIntent, waiting: typeof pending) {
    setIntent(needed);
    setPending({ inputType: 'phone', actionType: 'add', value: '', ...waiting });
    ask(true);
  }

  function reserve({ id: doctorVisitType }: DoctorVisitTypeOption) {
    const categoryId = parseCategoryNumber(givenCategory);
    const visit = { ...(categoryId !== undefined && { categoryId }), doctorVisitType };
    if (!profile?.phone) return askForPhone(DoctorFooterIntent.Reservation, visit);
    if (!isInFront()) return;
    Analytics.logEvent(AnalyticsEvents.TelehealthConfirmDoctor, { id });
    reservation.mutate({ ...visit, doctorId: id });
  }

  function notify() {
    if (profile?.phone) onNotify();
    else askForPhone(DoctorFooterIntent.Notification, { doctorId: id });
  }

  function action(): Pick<ButtonProps, 'type' | 'label' | 'rightIcon' | 'onPress' | 'disabled'> {
    const rightIcon = { name: 'RemindMe', size: 20 };
    if (!doctor) return { label: t('CONTINUE'), disabled: !isLoading };
    if (!doctor.isOnline)
      return doctor.hasActiveOnlineNotification
        ? { type: 'outlined', label: t('CANCEL_NOTIFICATION'), rightIcon, onPress: onCancelNotify }
        : { label: t('NOTIFY_ME'), rightIcon, onPress: notify };
    if (selectedVisitType) return { label: t('CONTINUE'), onPress: () => reserve(selectedVisitType) };
    return { label: t('CHOOSE_RESERVATION', { title: doctor.specialistTitle }), onPress: onChoosePress };
  }

  return (
    <>
      {selectedVisitType && (
        <View style={styles.row}>
          <Text>{t('PAYABLE_AMOUNT')}</Text>
          <Price showFree value={selectedVisitType.price} alignment="left" />
        </View>
      )}
      <Button
        fullWidth
        labelStyle={styles.label}
        loading={isLoading || reservation.isLoading}
        {...action()}
      />
      <InputFieldModal
        visible={isAsking}
        caption={t(
          intent === DoctorFooterIntent.Reservation
            ? 'MODAL_CAPTION_FOR_VISIT'
            : 'MODAL_CAPTION_FOR_NOTIFY_ME',
        )}
        params={pending}
        onClose={() => ask(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 8,
  },
  label: { fontFamily: FONTS.PERSIAN.BOLD },
});

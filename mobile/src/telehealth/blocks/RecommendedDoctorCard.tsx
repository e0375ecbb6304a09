import { joinTexts } from '@mirvela/core';
import { DoctorVisitType } from '@mirvela/data/src/telehealth/enums';
import type { AvailableVisitType, DoctorStatistics } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { DOCTOR_CARD_SIZE } from '@mirvela/layout/src/sizes';
import { getScreenUrl, PAGES, pushTo, useIsScreenFocused } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { StyleSheet, View } from 'react-native';

/** A doctor in a block of recommendations. Has fewer fields than the doctors in other lists. */
export type RecommendedDoctor = {
  id: number;
  categoryId?: number | null;
  firstName: string;
  lastName: string;
  degree: string;
  profilePicture: string;
  statistics?: Pick<DoctorStatistics, 'averageRating'>;
  onlinePrescription?: boolean;
  availableVisitTypes?: Omit<AvailableVisitType, 'title'>[];
};

export function RecommendedDoctorCard({
  id,
  categoryId,
  firstName,
  lastName,
  degree,
  profilePicture,
  statistics,
  onlinePrescription,
  availableVisitTypes = [],
}: RecommendedDoctor) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.DOCTOR_CARD.STATS' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const isScreenFocused = useIsScreenFocused();
  const rating = Number(statistics?.averageRating);

  const doctorId = String(id);
  const pageParams = { id: doctorId, ...(categoryId && { categoryId: String(categoryId) }) };

  function openDoctor() {
    if (!isScreenFocused()) return;
    Analytics.logEvent(AnalyticsEvents.TelehealthChooseDoctor, { doctorId });
    // This card may be on another doctor's page. `pushTo` keeps that page in the stack, so that the user can go back.
    pushTo(PAGES.DOCTOR_DETAIL.COMPONENT, pageParams);
  }

  return (
    <Press
      role="link"
      style={styles.card}
      pressedStyle={styles.pressed}
      href={getScreenUrl(PAGES.DOCTOR_DETAIL.COMPONENT, pageParams)}
      onPress={openDoctor}
    >
      <View style={styles.portrait}>
        <Image alt="" source={resizeImage(profilePicture, { width: 130 })} style={styles.picture} />
        <View style={styles.badge}>
          {rating > 0 ? (
            <Rating bordered rating={rating} iconSize={12} />
          ) : (
            <View style={styles.newDoctorBadge}>
              <Icon name="ThreeStars" size={12} color={tokens.PRIMARY.REGULAR} />
              <Text style={styles.smallText}>{t('NEW_DOCTOR')}</Text>
            </View>
          )}
        </View>
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {joinTexts(firstName, lastName)}
      </Text>
      <Text numberOfLines={1} style={styles.degree}>
        {degree}
      </Text>
      {onlinePrescription && (
        <View style={styles.iconWithText}>
          <Icon noFill name="Prescription" size={12} color={tokens.DOCTOR.DARK} />
          <Text style={[styles.smallText, styles.prescription]}>{t('ONLINE_PRESCRIPTION')}</Text>
        </View>
      )}
      <View style={styles.visitTypes}>
        {availableVisitTypes.map(({ type, icon }) => {
          const isInstant = type === DoctorVisitType.INSTANT;
          return (
            <View key={type} style={[styles.visitType, isInstant && styles.instantVisitType]}>
              <Image alt="" source={icon} backgroundColor="transparent" style={styles.visitTypeIcon} />
              {isInstant && <Text style={[styles.smallText, styles.instant]}>{t('INSTANT')}</Text>}
            </View>
          );
        })}
      </View>
    </Press>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, DOCTOR: DOCTOR_COLORS, SEMANTIC, TEXT }) =>
  StyleSheet.create({
    card: {
      width: DOCTOR_CARD_SIZE.width,
      minHeight: DOCTOR_CARD_SIZE.height,
      alignItems: 'center',
      gap: 4,
      padding: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    portrait: { alignItems: 'center', marginBottom: 12 },
    picture: { width: 80, height: 80, borderRadius: 12 },
    badge: { position: 'absolute', bottom: -10 },
    newDoctorBadge: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 2,
      minHeight: 20,
      paddingHorizontal: 6,
      borderWidth: 1,
      borderRadius: 20,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    smallText: { fontSize: 10 },
    name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, textAlign: 'center' },
    degree: { color: TEXT.REGULAR, fontSize: 10, textAlign: 'center' },
    iconWithText: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
    prescription: { color: DOCTOR_COLORS.DARK },
    visitTypes: { flexDirection: 'row-reverse', gap: 2, marginTop: 'auto' },
    visitType: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 2,
      minWidth: 20,
      minHeight: 16,
      borderRadius: 8,
      backgroundColor: BACKGROUND.LIGHT,
    },
    instantVisitType: { minWidth: 44, paddingHorizontal: 4 },
    visitTypeIcon: { width: 12, height: 12 },
    instant: { color: SEMANTIC.ERROR.REGULAR },
  }),
);

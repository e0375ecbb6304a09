import type { TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { DoctorDetailReview } from './DoctorDetailReview';

export function DoctorDetailHero({
  firstName,
  lastName,
  degree,
  isOnline,
  onlinePrescription,
  profilePicture,
  statistics,
}: TelehealthDoctorDetail) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_DETAIL_HERO' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View style={styles.hero}>
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text role="heading" aria-level={2} style={styles.name}>
            {t('DOCTOR_NAME', { firstName, lastName })}
          </Text>
          <Text style={styles.degree}>{degree}</Text>
          <View style={styles.chips}>
            {isOnline && (
              <View style={[styles.chip, styles.onlineChip]}>
                <Icon name="Checked" size={12} color={tokens.SEMANTIC.SUCCESS.REGULAR} />
                <Text style={styles.onlineText}>{t('ONLINE')}</Text>
              </View>
            )}
            {onlinePrescription && (
              <View style={[styles.chip, styles.prescriptionChip]}>
                <Icon noFill name="Prescription" size={12} color={tokens.DOCTOR.DARK} />
                <Text style={styles.prescriptionText}>{t('PRESCRIPTION')}</Text>
              </View>
            )}
          </View>
        </View>
        <Image
          alt=""
          source={resizeImage(profilePicture, { width: 280 })}
          resizeMode="contain"
          loadingType={ImageLoadingType.None}
          backgroundColor="transparent"
          style={styles.picture}
        />
      </View>
      <DoctorDetailReview statistics={statistics} />
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, DOCTOR, SEMANTIC, TEXT }) =>
  StyleSheet.create({
    hero: {
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingBottom: 16,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    row: { flexDirection: 'row-reverse', gap: 12, paddingTop: 16 },
    texts: { flex: 1, justifyContent: 'center', gap: 8, paddingBottom: 16 },
    name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18 },
    degree: { color: TEXT.REGULAR, fontSize: 14 },
    chips: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8 },
    chip: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 4,
      minHeight: 20,
      paddingHorizontal: 8,
      borderRadius: 10,
    },
    onlineChip: { backgroundColor: SEMANTIC.SUCCESS.LIGHT },
    // Keep the default dark colour: small green text would be hard to read on the light green background.
    onlineText: { fontSize: 10 },
    prescriptionChip: { backgroundColor: DOCTOR.LIGHTER },
    prescriptionText: { color: DOCTOR.DARK, fontSize: 10 },
    picture: { width: 107, height: 165, marginLeft: 28 - PAGE.PADDING.HORIZONTAL },
  }),
);

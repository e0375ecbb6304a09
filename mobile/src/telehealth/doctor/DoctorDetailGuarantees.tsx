import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

type BoxProps = {
  title: string;
  description: string;
  icon: IconProps['name'];
  iconColor: string;
  backgroundColor: string;
};

export function DoctorDetailGuaranteeBox({ title, description, icon, iconColor, backgroundColor }: BoxProps) {
  const { tokens } = useTheme();
  const { width } = useWindowDimensions();
  return (
    <View style={[styles.box, { paddingHorizontal: width > 368 ? 8 : 4, borderColor: tokens.DIVIDER }]}>
      <View style={[styles.circle, { backgroundColor }]}>
        <Icon name={icon} color={iconColor} />
      </View>
      <View style={styles.titleRow}>
        <ShrinkToFitText style={styles.title}>{title}</ShrinkToFitText>
      </View>
      <Text style={[styles.description, { color: tokens.TEXT.REGULAR }]}>{description}</Text>
    </View>
  );
}

/** The clinic's guarantees, for example a refund. They are the same for all doctors. */
export function DoctorDetailGuarantees() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTOR_DETAIL.GUARANTEES' });
  const { DOCTOR, PRIMARY, SEMANTIC } = useTheme().tokens;
  return (
    <View style={styles.row}>
      <DoctorDetailGuaranteeBox
        title={t('REFUND.TITLE')}
        description={t('REFUND.DESCRIPTION')}
        icon="BackToWallet"
        iconColor={DOCTOR.DARK}
        backgroundColor={DOCTOR.LIGHTER}
      />
      <DoctorDetailGuaranteeBox
        title={t('SECURITY.TITLE')}
        description={t('SECURITY.DESCRIPTION')}
        icon="Secure"
        iconColor={PRIMARY.REGULAR}
        backgroundColor={PRIMARY.LIGHT}
      />
      <DoctorDetailGuaranteeBox
        title={t('VERIFIED.TITLE')}
        description={t('VERIFIED.DESCRIPTION')}
        icon="UserChecked"
        iconColor={SEMANTIC.SUCCESS.REGULAR}
        backgroundColor={SEMANTIC.SUCCESS.LIGHT}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    justifyContent: 'center',
    gap: 8,
    marginTop: 16,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  box: {
    flex: 1,
    minWidth: '30%',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: 8,
  },
  circle: { alignItems: 'center', justifyContent: 'center', width: 32, height: 32, borderRadius: 16 },
  titleRow: { flexDirection: 'row', maxWidth: '100%' },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 10 },
  description: { fontSize: 8, lineHeight: 14, textAlign: 'center' },
});

import { useProfileQuery } from '@mirvela/data/src/account/profile';
import type { CheckoutReservation } from '@mirvela/data/src/telehealth/checkout';
import { Namespace, Trans, useLanguage } from '@mirvela/i18n';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { DoctorVisitTypeCard, DoctorVisitTypeState } from '../booking/DoctorVisitTypeCard';
import { DoctorSLAs } from '../doctor/DoctorSLAs';

/** Shows what the user is about to pay for: the booked visit type and the clinic's promises about the visit. */
export function VisitSummary({ visitTypes: visitType, slaCheckout: clinicPromises }: CheckoutReservation) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  const { tokens } = useTheme();
  const { data: profile } = useProfileQuery(false);
  const thickDivider = [styles.thickDivider, { backgroundColor: tokens.BACKGROUND.SUBTLE }];
  return (
    <>
      <View style={styles.section}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {t('SELECTED_VISIT_TYPE')}
        </Text>
        <DoctorVisitTypeCard {...visitType} state={DoctorVisitTypeState.DISPLAY} />
        {profile?.phone ? (
          <View style={[styles.notice, { backgroundColor: tokens.DOCTOR.LIGHTER }]}>
            <Icon name="Info" size={20} color={tokens.DOCTOR.DARK} />
            <Text style={styles.noticeText}>
              <Trans
                t={t}
                i18nKey="NOTICE"
                values={{ phoneNumber: profile.phone }}
                components={{ bold: <Text style={styles.bold} /> }}
              />
            </Text>
          </View>
        ) : null}
      </View>
      <Divider style={thickDivider} />
      {clinicPromises && <DoctorSLAs items={clinicPromises} style={styles.slaList} />}
      <Divider style={thickDivider} />
    </>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16, padding: PAGE.PADDING.HORIZONTAL },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  notice: { flexDirection: 'row-reverse', gap: 8, padding: 12, borderRadius: 8 },
  noticeText: { flex: 1, fontSize: 12, lineHeight: 20 },
  bold: { fontFamily: FONTS.PERSIAN.BOLD },
  thickDivider: { height: 4 },
  slaList: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
});

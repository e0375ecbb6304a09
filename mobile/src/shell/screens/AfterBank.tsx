import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, useLogScreenVisit, useParams, useReplaceScreen } from '@mirvela/navigation';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/**
 * Confirms that a wallet or voucher has paid for a clinic visit or a shop order. Despite its name, it isn't shown after
 * a payment at a bank, because the bank's own page has already confirmed that. The button opens the visit or order.
 */
export function AfterBank() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.AFTER_BANK' });
  const { tokens } = useTheme();
  const { type, code: orderOrVisitId } = useParams('AfterBank');
  const replaceScreen = useReplaceScreen();
  const isClinicVisit = type === 'telehealth';
  useLogScreenVisit(
    isClinicVisit
      ? AnalyticsEvents.TelehealthSuccessfulWalletPayment
      : AnalyticsEvents.ECommerceSuccessfulWalletPayment,
  );

  return (
    <Page
      centered={false}
      style={styles.page}
      hasFooterShadow={false}
      footer={
        <Button
          fullWidth
          label={t('CONTINUE')}
          style={styles.button}
          onPress={() =>
            isClinicVisit
              ? replaceScreen(PAGES.CHAT.COMPONENT, { reservationId: orderOrVisitId })
              : replaceScreen(PAGES.ORDER_DETAILS.COMPONENT, { code: orderOrVisitId })
          }
        />
      }
    >
      <View style={[styles.badge, { backgroundColor: tokens.SEMANTIC.SUCCESS.LIGHT }]}>
        <Icon name="Done" size={16} color={tokens.SEMANTIC.SUCCESS.REGULAR} />
      </View>
      <Text role="heading" aria-level={1} style={styles.title}>
        {t('SUCCESSFUL_TITLE')}
      </Text>
      <Text style={styles.subtitle}>{t('SUCCESSFUL_SUBTITLE')}</Text>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 100 },
  badge: { alignItems: 'center', justifyContent: 'center', width: 64, height: 64, borderRadius: 32 },
  title: { marginTop: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  subtitle: { marginTop: 8, textAlign: 'center' },
  button: { marginBottom: 16 },
});

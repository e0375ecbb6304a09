import { openUrl } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** The phone number of the shop's support. Pressing the row opens the phone app with this number. */
export function SupportPhoneRow({ phone }: { phone: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.MY_ORDERS' });
  const { tokens } = useTheme();
  const phoneUrl = `tel:${phone}`;

  function callSupport() {
    Analytics.logEvent(AnalyticsEvents.ECommerceCallSupportInOrderListPage);
    openUrl(phoneUrl);
  }

  return (
    <Press
      fadeOnPress
      role="link"
      // The spaces make screen readers read single digits. Otherwise, they read the phone number as one amount.
      aria-label={`${t('SUPPORT_PHONE')}، ${Array.from(phone).join(' ')}`}
      style={styles.row}
      href={phoneUrl}
      onPress={callSupport}
    >
      <View style={styles.label}>
        <Icon name="Call" size={20} />
        <Text style={styles.text}>{t('SUPPORT_PHONE')}</Text>
      </View>
      <Text style={[styles.text, styles.phone, { color: tokens.PRIMARY.REGULAR }]}>{phone}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    // With large system fonts, the phone number moves to a second line.
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    minHeight: 32,
    marginBottom: 16,
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  label: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  text: { fontSize: 14, lineHeight: 24 },
  phone: { textDecorationLine: 'underline', writingDirection: 'ltr' },
});

import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { ScrollView, StyleSheet } from 'react-native';

/**
 * Replaces the content of a payment page when the server has received a payment, but the app doesn't know yet whether
 * it was successful. Asks the user not to pay again.
 */
export function PendingPaymentMessage() {
  const { t } = useLanguage(Namespace.Payment);
  const { tokens } = useTheme();
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Spinner hasNoMargin size={40} color={tokens.PRIMARY.REGULAR} />
      <Text role="alert" style={styles.text}>
        {t('ACCEPTED')}
      </Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    paddingHorizontal: 2 * PAGE.PADDING.HORIZONTAL,
  },
  text: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14, lineHeight: 24, textAlign: 'center' },
});

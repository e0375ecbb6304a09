import { formatNumber } from '@mirvela/core';
import type { CheckoutSummary, PaymentMethod } from '@mirvela/data/src/payment/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { AmountRow } from './AmountRow';

type Props = {
  /** Names the amount. */
  title: string;
  /** Names the button. */
  payLabel: string;
  /** For her present choices. Until it has come nothing can be paid. */
  invoice: { data?: CheckoutSummary; isRefetching: boolean; notice?: string };
  method?: PaymentMethod;
  /** She pays for nothing that she doesn't see. */
  isReady: boolean;
  isBusy: boolean;
  onPay: () => void;
};

/** What she will pay, and the button that does it. Stands in the footer of a page. */
export function PayBar({ title, payLabel, invoice, method, isReady, isBusy, onPay }: Props) {
  const { t } = useLanguage(Namespace.Payment, { keyPrefix: 'SPOKEN' });
  const amount = invoice.data?.payableAmount;
  const isOpen = isReady && amount !== undefined && method !== undefined;
  return (
    <>
      {invoice.notice && <Notice text={invoice.notice} />}
      <AmountRow title={title} amount={amount} />
      <Button
        fullWidth
        label={payLabel}
        labelStyle={styles.label}
        aria-label={
          isOpen ? t('PAY', { pay: payLabel, amount: formatNumber(amount), method: method.title }) : undefined
        }
        disabled={!isOpen}
        // It may cost something else by now.
        loading={isReady && (isBusy || invoice.isRefetching)}
        onPress={onPay}
      />
    </>
  );
}

/** What she has to know before she pays. It stays, as a message over the page wouldn't. */
function Notice({ text }: { text: string }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.notice}>
      <Icon name="Info" size={20} color={tokens.PRIMARY.REGULAR} />
      <Text role="alert" style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { fontFamily: FONTS.PERSIAN.BOLD },
  notice: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, marginBottom: 8 },
  text: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
});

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
  title: string;
  payLabel: string;
  /** The invoice for the current wallets and discount code. Without `data`, the button is disabled. */
  invoice: { data?: CheckoutSummary; isRefetching: boolean; removedChoicesNotice?: string };
  /** Without a chosen method, the button is disabled. */
  chosenMethod?: PaymentMethod;
  /**
   * Whether the page shows its content. Until then the button is disabled, because the user can't see what to pay for.
   */
  isContentVisible: boolean;
  /** True while a payment is running or earlier payments are being checked. */
  isPaymentOrCheckRunning: boolean;
  onPay: () => void;
};

/** The amount to pay and the payment button, for the footer of a checkout page. */
export function PayBar({
  title,
  payLabel,
  invoice,
  chosenMethod,
  isContentVisible,
  isPaymentOrCheckRunning,
  onPay,
}: Props) {
  const { t } = useLanguage(Namespace.Payment, { keyPrefix: 'SPOKEN' });
  const amount = invoice.data?.payableAmount;
  const canPay = isContentVisible && amount !== undefined && chosenMethod !== undefined;
  return (
    <>
      {invoice.removedChoicesNotice && <Notice text={invoice.removedChoicesNotice} />}
      <AmountRow title={title} amount={amount} />
      <Button
        fullWidth
        label={payLabel}
        labelStyle={styles.payLabel}
        aria-label={
          canPay
            ? t('PAY', { pay: payLabel, amount: formatNumber(amount), method: chosenMethod.title })
            : undefined
        }
        disabled={!canPay}
        // While the invoice is refetched, the visible amount may be outdated.
        loading={isContentVisible && (isPaymentOrCheckRunning || invoice.isRefetching)}
        onPress={onPay}
      />
    </>
  );
}

/** Says that the invoice leaves out a wallet or a discount code. A toast isn't enough, because it disappears. */
function Notice({ text }: { text: string }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.notice}>
      <Icon name="Info" size={20} color={tokens.PRIMARY.REGULAR} />
      <Text role="alert" style={styles.noticeText}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  payLabel: { fontFamily: FONTS.PERSIAN.BOLD },
  notice: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, marginBottom: 8 },
  noticeText: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
});

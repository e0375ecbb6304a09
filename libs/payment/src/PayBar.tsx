import { formatNumber } from '@mirvela/core';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { StyleSheet } from 'react-native';
import { AmountRow } from './AmountRow';

type Props = {
  /** Names the amount. */
  title: string;
  /** Names the button. */
  pay: string;
  /** What is left to pay. Absent until the invoice for her present choices has come: nothing can be paid before. */
  amount?: number;
  method?: PaymentMethod;
  loading: boolean;
  onPay: () => void;
};

/** What she will pay, and the button that does it. Stands in the footer of a page. */
export function PayBar({ title, pay, amount, method, loading, onPay }: Props) {
  const { t } = useLanguage(Namespace.Payment, { keyPrefix: 'SPOKEN' });
  const isOpen = amount !== undefined && method !== undefined;
  return (
    <>
      <AmountRow title={title} amount={amount} />
      <Button
        fullWidth
        label={pay}
        labelStyle={styles.label}
        aria-label={
          isOpen ? t('PAY', { pay, amount: formatNumber(amount), method: method.title }) : undefined
        }
        disabled={!isOpen}
        loading={loading}
        onPress={onPay}
      />
    </>
  );
}

const styles = StyleSheet.create({ label: { fontFamily: FONTS.PERSIAN.BOLD } });

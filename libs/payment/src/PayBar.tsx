import { formatNumber } from '@mirvela/core';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Price } from '@mirvela/ui/src/values/Price';
import { StyleSheet, View } from 'react-native';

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
      <View style={styles.row}>
        <Text>{title}</Text>
        {amount === undefined ? (
          <SkeletonContainer style={styles.amount}>
            <Skeleton style={styles.bar} />
          </SkeletonContainer>
        ) : (
          <Price value={amount} alignment="left" customTextStyle={{ value: styles.value }} />
        )}
      </View>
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

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 8,
  },
  amount: { justifyContent: 'center', height: 24 },
  bar: { width: 80, height: 20, borderRadius: 4 },
  value: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18, lineHeight: 24 },
  label: { fontFamily: FONTS.PERSIAN.BOLD },
});

import type { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button, type ButtonProps } from '@mirvela/ui/src/basics/Button';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Price } from '@mirvela/ui/src/values/Price';
import { StyleSheet, View } from 'react-native';
import { useBasketInvoice } from './useBasketInvoice';

type Props = ButtonProps & { summaryType: CheckoutSummaryType };

/** What stands in the footer of a purchase's step: the amount to pay, and the button that leads on. */
export function ECommerceFooter({ summaryType, ...button }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.COMMON' });
  const amount = useBasketInvoice(summaryType).data?.payableAmount;
  return (
    <View testID="purchaseFooter" style={styles.column}>
      <View style={styles.row}>
        <Text>{t('TOTAL_PRICE')}</Text>
        {/* While a change is on its way the old amount is no longer true. */}
        {amount === undefined || button.loading ? (
          <SkeletonContainer>
            <Skeleton style={styles.placeholder} />
          </SkeletonContainer>
        ) : (
          <Price value={amount} alignment="left" customTextStyle={{ value: styles.amount }} />
        )}
      </View>
      <Button fullWidth size="large" labelStyle={styles.label} {...button} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', minHeight: 28 },
  amount: { fontSize: 18, lineHeight: 28 },
  placeholder: { width: 80, height: 20, borderRadius: 4 },
  label: { fontFamily: FONTS.PERSIAN.BOLD },
});

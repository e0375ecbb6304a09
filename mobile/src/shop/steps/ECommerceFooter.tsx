import type { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { AmountRow } from '@mirvela/payment/src/AmountRow';
import { Button, type ButtonProps } from '@mirvela/ui/src/basics/Button';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { StyleSheet, View } from 'react-native';
import { useBasketInvoice } from './useBasketInvoice';

type Props = ButtonProps & { summaryType: CheckoutSummaryType };

/** Shows the amount to pay above the button that leads to the next step of the purchase. */
export function ECommerceFooter({ summaryType: invoiceType, ...buttonProps }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.COMMON' });
  const payableAmount = useBasketInvoice(invoiceType).data?.payableAmount;
  return (
    <View testID="purchaseFooter">
      {/* While a change is being saved, hide the amount, because it's outdated. */}
      <AmountRow title={t('TOTAL_PRICE')} amount={buttonProps.loading ? undefined : payableAmount} />
      <Button fullWidth labelStyle={styles.label} {...buttonProps} />
    </View>
  );
}

const styles = StyleSheet.create({ label: { fontFamily: FONTS.PERSIAN.BOLD } });

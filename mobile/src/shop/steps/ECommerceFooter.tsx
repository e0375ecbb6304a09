import type { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { AmountRow } from '@mirvela/payment/src/AmountRow';
import { Button, type ButtonProps } from '@mirvela/ui/src/basics/Button';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { StyleSheet, View } from 'react-native';
import { useBasketInvoice } from './useBasketInvoice';

type Props = ButtonProps & { summaryType: CheckoutSummaryType };

/** What stands in the footer of a purchase's step: the amount to pay, and the button that leads on. */
export function ECommerceFooter({ summaryType, ...button }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.COMMON' });
  const amount = useBasketInvoice(summaryType).data?.payableAmount;
  return (
    <View testID="purchaseFooter">
      {/* While a change is on its way the old amount is no longer true. */}
      <AmountRow title={t('TOTAL_PRICE')} amount={button.loading ? undefined : amount} />
      <Button fullWidth labelStyle={styles.label} {...button} />
    </View>
  );
}

const styles = StyleSheet.create({ label: { fontFamily: FONTS.PERSIAN.BOLD } });

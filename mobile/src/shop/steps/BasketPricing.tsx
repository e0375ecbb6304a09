import type { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Invoice } from '@mirvela/payment/src/Invoice';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { StyleSheet } from 'react-native';
import { useBasketInvoice } from './useBasketInvoice';

type Props = {
  page: CheckoutSummaryType;
  discountCode?: string;
  /** The names of the wallets that pay a part. */
  paymentParameter?: string[];
};

/** The rows of the basket's invoice. They follow what lies in the basket and how it is sent. */
export function BasketPricing({ page, discountCode, paymentParameter }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET.BASKET_PRICING' });
  const { data, isLoading, refetch } = useBasketInvoice(page, discountCode, paymentParameter);
  return (
    <Invoice
      title={t('SUMMARY')}
      items={data?.items}
      isLoading={isLoading}
      onRetry={refetch}
      style={styles.rows}
    />
  );
}

const styles = StyleSheet.create({
  rows: { marginTop: 16, marginBottom: 24, marginHorizontal: PAGE.PADDING.HORIZONTAL },
});

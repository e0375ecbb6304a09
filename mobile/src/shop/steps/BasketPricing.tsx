import type { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Invoice } from '@mirvela/payment/src/Invoice';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet } from 'react-native';
import { useBasketInvoice } from './useBasketInvoice';

type Props = {
  ref?: Ref<{ refetchSummary: () => void }>;
  /** The type of the invoice. Each step of a purchase has its own type. */
  page: CheckoutSummaryType;
  discountCode?: string;
  /** One text for each wallet that pays a part of the price, such as "use_wallet". */
  paymentParameter?: string[];
};

/** The invoice of the basket. It's updated when the products or the delivery change. */
export function BasketPricing({
  ref,
  page: invoiceType,
  discountCode,
  paymentParameter: walletParameters,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET.BASKET_PRICING' });
  const { data, isLoading, refetch } = useBasketInvoice(invoiceType, discountCode, walletParameters);
  useImperativeHandle(ref, () => ({
    refetchSummary() {
      // `isLoading` is also true while the basket's id is unknown. The request would fail without it.
      if (!isLoading) refetch();
    },
  }));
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

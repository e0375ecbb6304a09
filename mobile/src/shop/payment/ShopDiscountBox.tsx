import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import {
  useCheckoutInvoiceMutation,
  useDiscountUserVouchersECommerce,
} from '@mirvela/data/src/shop/vouchers';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { DiscountCodeCard } from '@mirvela/payment/src/DiscountCodeCard';
import type { AppliedDiscount } from '@mirvela/payment/src/DiscountSheet';
import { useBasketValue } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { DiscountGhostIcon } from '@mirvela/ui/src/artwork/DiscountGhostIcon';

type Props = {
  appliedDiscount?: AppliedDiscount | null;
  /** Receives null when the user removes the discount. */
  onDiscountChange: (discount: AppliedDiscount | null) => void;
  /** The `paymentParameter` of each selected wallet, such as "use_wallet". */
  paymentParameter?: string[];
  paymentMethodType?: string;
};

export function ShopDiscountBox({
  appliedDiscount,
  onDiscountChange,
  paymentParameter = [],
  paymentMethodType,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.COMMON' });
  const { t: translateScreen } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.E_COMMERCE_CHECKOUT' });
  const checkoutId = useBasketValue((basket) => basket?.id) ?? '';
  return (
    <DiscountCodeCard
      appliedDiscount={appliedDiscount ?? undefined}
      vouchers={useDiscountUserVouchersECommerce()}
      invoiceMutation={useCheckoutInvoiceMutation()}
      invoiceParams={{
        checkoutId,
        page: CheckoutSummaryType.Checkout,
        paymentParameter,
        paymentMethodType,
      }}
      texts={{
        promptText: t('HAVE_DISCOUNT'),
        openSheetLabel: t('INSERT_DISCOUNT_CODE'),
        getAppliedLabel: (amount) => t('DISCOUNT_APPLIED', { amount }),
        sheet: translateScreen('BOTTOM_SHEET', { returnObjects: true }),
      }}
      voucherIcon={<DiscountGhostIcon width={32} height={32} />}
      sheetOpenedEvent={AnalyticsEvents.AddDiscountECommerce}
      codeSubmittedAnalyticsEvent={AnalyticsEvents.ECommerceApplyDiscount}
      onChange={(discount) => onDiscountChange(discount ?? null)}
    />
  );
}

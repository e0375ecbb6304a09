import {
  useDiscountUserVouchersTelehealth,
  useTelehealthCheckoutInvoiceMutation,
} from '@mirvela/data/src/telehealth/checkout';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { DiscountCodeCard } from '@mirvela/payment/src/DiscountCodeCard';
import type { AppliedDiscount } from '@mirvela/payment/src/DiscountSheet';
import { AnalyticsEvents } from '@mirvela/telemetry';

type Props = {
  reservationId: string;
  /** The `paymentParameter` of each selected wallet, such as "use_wallet". The discount can depend on the wallets. */
  selectedWallets: string[];
  paymentMethodType?: string;
  appliedDiscount?: AppliedDiscount;
  onChange: (discount?: AppliedDiscount) => void;
};

export function VisitDiscount({
  reservationId,
  selectedWallets,
  paymentMethodType,
  appliedDiscount,
  onChange,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.COMMON' });
  const { t: translateCheckout } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  return (
    <DiscountCodeCard
      appliedDiscount={appliedDiscount}
      vouchers={useDiscountUserVouchersTelehealth()}
      invoiceMutation={useTelehealthCheckoutInvoiceMutation()}
      invoiceParams={{ code: reservationId, paymentParameter: selectedWallets, paymentMethodType }}
      texts={{
        promptText: t('HAVE_DISCOUNT'),
        openSheetLabel: t('INSERT_DISCOUNT_CODE'),
        getAppliedLabel: (amount) => t('DISCOUNT_APPLIED', { amount }),
        sheet: translateCheckout('BOTTOM_SHEET', { returnObjects: true }),
      }}
      codeSubmittedAnalyticsEvent={AnalyticsEvents.TelehealthApplyDiscount}
      onChange={onChange}
    />
  );
}

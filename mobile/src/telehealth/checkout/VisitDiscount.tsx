import {
  useDiscountUserVouchersTelehealth,
  useTelehealthCheckoutInvoiceMutation,
} from '@mirvela/data/src/telehealth/checkout';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { DiscountBox } from '@mirvela/payment/src/DiscountBox';
import type { AppliedDiscount } from '@mirvela/payment/src/DiscountSheet';
import { AnalyticsEvents } from '@mirvela/telemetry';

type Props = {
  /** Identifies the visit. This isn't the discount code. */
  code: string;
  /** The `paymentParameter` of each selected wallet. The discount can depend on the wallets. */
  wallets: string[];
  methodType?: string;
  value?: AppliedDiscount;
  onChange: (discount?: AppliedDiscount) => void;
};

export function VisitDiscount({ code, wallets, methodType, value, onChange }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.COMMON' });
  const { t: translateCheckout } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  return (
    <DiscountBox
      appliedDiscount={value}
      vouchers={useDiscountUserVouchersTelehealth()}
      invoiceMutation={useTelehealthCheckoutInvoiceMutation()}
      invoiceParams={{ code, paymentParameter: wallets, paymentMethodType: methodType }}
      texts={{
        promptText: t('HAVE_DISCOUNT'),
        openSheetLabel: t('INSERT_DISCOUNT_CODE'),
        getAppliedLabel: (amount) => t('DISCOUNT_APPLIED', { amount }),
        sheet: translateCheckout('BOTTOM_SHEET', { returnObjects: true }),
      }}
      applyEvent={AnalyticsEvents.TelehealthApplyDiscount}
      onChange={onChange}
    />
  );
}

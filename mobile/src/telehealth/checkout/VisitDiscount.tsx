import {
  useDiscountUserVouchersTelehealth,
  useTelehealthCheckoutInvoiceMutation,
} from '@mirvela/data/src/telehealth/checkout';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { DiscountBox } from '@mirvela/payment/src/DiscountBox';
import type { AppliedDiscount } from '@mirvela/payment/src/DiscountSheet';
import { AnalyticsEvents } from '@mirvela/telemetry';

type Props = {
  code: string;
  /** The flags of the wallets that are on. */
  wallets: string[];
  methodType?: string;
  value?: AppliedDiscount;
  onChange: (discount?: AppliedDiscount) => void;
};

/** The discount code of a visit. */
export function VisitDiscount({ code, wallets, methodType, value, onChange }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH.COMMON' });
  const { t: ofSheet } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  return (
    <DiscountBox
      value={value}
      vouchers={useDiscountUserVouchersTelehealth()}
      invoiceMutation={useTelehealthCheckoutInvoiceMutation()}
      invoiceParams={{ code, paymentParameter: wallets, paymentMethodType: methodType }}
      texts={{
        invitation: t('HAVE_DISCOUNT'),
        openSheetLabel: t('INSERT_DISCOUNT_CODE'),
        getAppliedLabel: (amount) => t('DISCOUNT_APPLIED', { amount }),
        sheet: ofSheet('BOTTOM_SHEET', { returnObjects: true }),
      }}
      applyEvent={AnalyticsEvents.TelehealthApplyDiscount}
      onChange={onChange}
    />
  );
}

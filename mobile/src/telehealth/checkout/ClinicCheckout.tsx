import { PaymentService } from '@mirvela/data/src/payment/enums';
import { usePaymentMethodsQuery } from '@mirvela/data/src/payment/methods';
import { useIPGPaymentMutation } from '@mirvela/data/src/payment/pay';
import { usePaymentWallets } from '@mirvela/data/src/payment/wallets';
import {
  useTelehealthCheckoutInvoice,
  useTelehealthCheckoutInvoiceMutation,
  useTelehealthReservationDetail,
} from '@mirvela/data/src/telehealth/checkout';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { getWebAppUrl } from '@mirvela/payment/src/getWebAppUrl';
import { isInvoiceUnchanged } from '@mirvela/payment/src/isInvoiceUnchanged';
import { getOrderKey } from '@mirvela/payment/src/outcome/storedPayments';
import { usePayment } from '@mirvela/payment/src/outcome/usePayment';
import { PayBar } from '@mirvela/payment/src/PayBar';
import { PaymentForm } from '@mirvela/payment/src/PaymentForm';
import { useCheckoutState } from '@mirvela/payment/src/useCheckoutState';
import { useInvoice } from '@mirvela/payment/src/useInvoice';
import { useChosenMethod, usePaymentChoices } from '@mirvela/payment/src/usePaymentChoices';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet } from 'react-native';
import { TelehealthHeader } from '../home/TelehealthHeader';
import { usePaidVisit } from './usePaidVisit';
import { VisitDiscount } from './VisitDiscount';
import { VisitSummary } from './VisitSummary';

export function ClinicCheckout() {
  const code = String(useParams('ClinicCheckout').reservationId);
  // Remount for another visit, because the selected payment method, wallets and discount belong to one visit.
  return <Checkout key={code} code={code} />;
}

function Checkout({ code }: { code: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  const { t: translateTelehealth } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH' });
  const reservation = useTelehealthReservationDetail(code);
  const { doctorFirstName: firstName, doctorLastName: lastName, degree } = reservation.data ?? {};
  const choices = usePaymentChoices({
    order: reservation.data && getOrderKey({ kind: 'visit', id: code }),
    // The next visit to the same doctor reuses these choices. Without a full name, it could be another doctor.
    doctor: firstName && lastName && `${firstName} ${lastName}`,
  });
  const { discount, walletFlags } = choices;

  const isPaid = usePaidVisit(reservation);
  const { pay, isBusy, isPending } = usePayment('visit', code);
  const unpaidVisit = isPaid ? undefined : reservation.data;
  // Load nothing during a payment: the visit may already be paid, and for paid visits the clinic returns no invoice.
  const canLoadPaymentData = Boolean(unpaidVisit) && choices.isRestored && !isBusy;
  const { mutateAsync: fetchInvoice } = useTelehealthCheckoutInvoiceMutation();
  const invoice = useInvoice(
    choices,
    useTelehealthCheckoutInvoice(code, discount?.discountCode, walletFlags, canLoadPaymentData),
    (invoiceChoices) => fetchInvoice({ code, ...invoiceChoices }),
  );
  const methods = usePaymentMethodsQuery(code, PaymentService.Telehealth, invoice, canLoadPaymentData);
  const method = useChosenMethod(choices, methods.data);
  const wallets = usePaymentWallets(canLoadPaymentData);
  const { mutateAsync: sendPayment } = useIPGPaymentMutation(method?.url ?? '');

  const reservationState = getPageState(reservation, { notFoundMessage: t('GONE') });
  const { isReady, pageProps } = useCheckoutState(
    invoice,
    [reservation, methods, wallets],
    !isPaid,
    isPending,
  );

  function startPayment() {
    if (!invoice.data) return;
    const totalPrice = String(invoice.data.payableAmount);
    pay({
      postPayment: () =>
        sendPayment({ orderId: code, origin: getWebAppUrl(), ...choices.requestFields, type: 'telehealth' }),
      isUnchanged: () => isInvoiceUnchanged(invoice),
      onAccepted: () => Analytics.logEvent(AnalyticsEvents.TelehealthPayCheckOut, { totalPrice }),
    });
  }

  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      header={
        <TelehealthHeader
          hasBack
          title={reservation.data && t('TITLE', { firstName, lastName })}
          subtitle={degree}
        />
      }
      {...pageProps}
      {...(reservationState.isNotFound && reservationState)}
      footer={
        <PayBar
          title={t('PAYMENT_DETAIL.FINAL_PAYMENT')}
          payLabel={t('PAYMENT_DETAIL.PAY')}
          {...{ invoice, method, isReady, isBusy }}
          onPay={startPayment}
        />
      }
    >
      {unpaidVisit && <VisitSummary {...unpaidVisit} />}
      <PaymentForm
        choices={choices}
        methods={methods.data}
        method={method}
        wallets={wallets.data}
        invoice={invoice}
        texts={{
          methodsLabel: t('PAYMENT_METHOD_LIST_TITLE'),
          getWalletLabel: (name) => translateTelehealth('CHECKOUT.WALLET.USE_WALLET', { name }),
          balanceLabel: translateTelehealth('CHECKOUT.WALLET.BALANCE'),
          summaryTitle: translateTelehealth('BASKET_PRICING.SUMMARY'),
        }}
        isBusy={isBusy}
        heading={
          <Text role="heading" aria-level={2} style={styles.title}>
            {t('PAYMENT_METHOD_LIST_TITLE')}
          </Text>
        }
        discount={
          <VisitDiscount
            code={code}
            wallets={walletFlags}
            methodType={method?.type}
            value={discount}
            onChange={choices.setDiscount}
          />
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 20, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});

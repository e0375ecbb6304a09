import { PaymentService } from '@mirvela/data/src/payment/enums';
import { usePaymentMethodsForInvoice } from '@mirvela/data/src/payment/methods';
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
import { getOrderKey } from '@mirvela/payment/src/outcome/storedPayments';
import { usePayment } from '@mirvela/payment/src/outcome/usePayment';
import { PayBar } from '@mirvela/payment/src/PayBar';
import { PaymentForm } from '@mirvela/payment/src/PaymentForm';
import { refetchAndCompareInvoice } from '@mirvela/payment/src/refetchAndCompareInvoice';
import { useInvoice } from '@mirvela/payment/src/useInvoice';
import { useChosenPaymentMethod, usePaymentChoices } from '@mirvela/payment/src/usePaymentChoices';
import { usePaymentPageState } from '@mirvela/payment/src/usePaymentPageState';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet } from 'react-native';
import { TelehealthHeader } from '../home/TelehealthHeader';
import { useOpenChatAfterPayment } from './useOpenChatAfterPayment';
import { VisitDiscount } from './VisitDiscount';
import { VisitSummary } from './VisitSummary';

export function ClinicCheckout() {
  const reservationId = String(useParams('ClinicCheckout').reservationId);
  // Remount for another visit, because the selected payment method, wallets and discount belong to one visit.
  return <Checkout key={reservationId} reservationId={reservationId} />;
}

function Checkout({ reservationId }: { reservationId: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  const { t: translateTelehealth } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH' });
  const visitQuery = useTelehealthReservationDetail(reservationId);
  const { doctorFirstName: firstName, doctorLastName: lastName, degree } = visitQuery.data ?? {};
  const paymentChoices = usePaymentChoices({
    orderKey: visitQuery.data && getOrderKey({ kind: 'visit', id: reservationId }),
    // The user's next visit to the same doctor starts with these choices. A partial name could match another doctor.
    doctorName: firstName && lastName && `${firstName} ${lastName}`,
  });
  const { discount, selectedWallets } = paymentChoices;

  const isPaid = useOpenChatAfterPayment(visitQuery);
  const { pay, isPaymentOrCheckRunning, isPaymentPending } = usePayment('visit', reservationId);
  const unpaidVisit = isPaid ? undefined : visitQuery.data;
  // Load nothing during a payment: the visit may already be paid, and for paid visits the clinic returns no invoice.
  const canLoadPaymentData =
    Boolean(unpaidVisit) && paymentChoices.areStoredChoicesLoaded && !isPaymentOrCheckRunning;
  const { mutateAsync: fetchInvoice } = useTelehealthCheckoutInvoiceMutation();
  const invoice = useInvoice(
    paymentChoices,
    useTelehealthCheckoutInvoice(reservationId, discount?.discountCode, selectedWallets, canLoadPaymentData),
    (invoiceChoices) => fetchInvoice({ code: reservationId, ...invoiceChoices }),
  );
  const methodsQuery = usePaymentMethodsForInvoice(
    reservationId,
    PaymentService.Telehealth,
    invoice,
    canLoadPaymentData,
  );
  const chosenMethod = useChosenPaymentMethod(paymentChoices, methodsQuery.data);
  const walletsQuery = usePaymentWallets(canLoadPaymentData);
  const { mutateAsync: sendPayment } = useIPGPaymentMutation(chosenMethod?.url ?? '');

  const visitState = getPageState(visitQuery, { notFoundMessage: t('GONE') });
  const { isContentVisible, pageProps } = usePaymentPageState(
    invoice,
    [visitQuery, methodsQuery, walletsQuery],
    !isPaid,
    isPaymentPending,
  );

  function startPayment() {
    if (!invoice.data) return;
    const totalPrice = String(invoice.data.payableAmount);
    pay({
      sendPaymentRequest: () =>
        sendPayment({
          orderId: reservationId,
          origin: getWebAppUrl(),
          ...paymentChoices.requestFields,
          type: 'telehealth',
        }),
      checkOrderUnchanged: () => refetchAndCompareInvoice(invoice),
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
          title={visitQuery.data && t('TITLE', { firstName, lastName })}
          subtitle={degree}
        />
      }
      {...pageProps}
      {...(visitState.isNotFound && visitState)}
      footer={
        <PayBar
          title={t('PAYMENT_DETAIL.FINAL_PAYMENT')}
          payLabel={t('PAYMENT_DETAIL.PAY')}
          {...{ invoice, chosenMethod, isContentVisible, isPaymentOrCheckRunning }}
          onPay={startPayment}
        />
      }
    >
      {unpaidVisit && <VisitSummary {...unpaidVisit} />}
      <PaymentForm
        paymentChoices={paymentChoices}
        methods={methodsQuery.data}
        chosenMethod={chosenMethod}
        wallets={walletsQuery.data}
        invoice={invoice}
        texts={{
          methodsLabel: t('PAYMENT_METHOD_LIST_TITLE'),
          getWalletLabel: (name) => translateTelehealth('CHECKOUT.WALLET.USE_WALLET', { name }),
          balanceLabel: translateTelehealth('CHECKOUT.WALLET.BALANCE'),
          summaryTitle: translateTelehealth('BASKET_PRICING.SUMMARY'),
        }}
        isPaymentOrCheckRunning={isPaymentOrCheckRunning}
        heading={
          <Text role="heading" aria-level={2} style={styles.title}>
            {t('PAYMENT_METHOD_LIST_TITLE')}
          </Text>
        }
        discountElement={
          <VisitDiscount
            reservationId={reservationId}
            selectedWallets={selectedWallets}
            paymentMethodType={chosenMethod?.type}
            appliedDiscount={discount}
            onChange={paymentChoices.setDiscount}
          />
        }
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 20, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});

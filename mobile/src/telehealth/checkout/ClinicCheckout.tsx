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

/** Where a booked visit is paid for: by bank, wallet or voucher. */
export function ClinicCheckout() {
  const code = String(useParams('ClinicCheckout').reservationId);
  // Another visit starts with choices of its own.
  return <Checkout key={code} code={code} />;
}

function Checkout({ code }: { code: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CLINIC_CHECKOUT' });
  const { t: ofParts } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.TELEHEALTH' });
  const reservation = useTelehealthReservationDetail(code);
  const { doctorFirstName: firstName, doctorLastName: lastName, degree } = reservation.data ?? {};
  const choices = usePaymentChoices({
    order: reservation.data && getOrderKey({ kind: 'visit', id: code }),
    // Two without a name needn't be the same.
    doctor: firstName && lastName && `${firstName} ${lastName}`,
  });
  const { discount, walletFlags: flags } = choices;

  const isPaid = usePaidVisit(reservation);
  const { pay, isBusy, isPending } = usePayment('visit', code);
  const visit = isPaid ? undefined : reservation.data;
  // What is being paid for may be paid by now, and then nobody tells what it costs.
  const asks = Boolean(visit) && choices.isRestored && !isBusy;
  const { mutateAsync: ask } = useTelehealthCheckoutInvoiceMutation();
  const invoice = useInvoice(
    choices,
    useTelehealthCheckoutInvoice(code, discount?.discountCode, flags, asks),
    (wish) => ask({ code, ...wish }),
  );
  const methods = usePaymentMethodsQuery(code, PaymentService.Telehealth, invoice, asks);
  const method = useChosenMethod(choices, methods.data);
  const wallets = usePaymentWallets(asks);
  const { mutateAsync: send } = useIPGPaymentMutation(method?.url ?? '');

  const state = getPageState(reservation, { notFoundMessage: t('GONE') });
  const { isReady, pageProps } = useCheckoutState(
    invoice,
    [reservation, methods, wallets],
    !isPaid,
    isPending,
  );

  function payNow() {
    if (!invoice.data) return;
    const totalPrice = String(invoice.data.payableAmount);
    pay({
      postPayment: () =>
        send({ orderId: code, origin: getWebAppUrl(), ...choices.requestFields, type: 'telehealth' }),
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
      {...(state.isNotFound && state)}
      footer={
        <PayBar
          title={t('PAYMENT_DETAIL.FINAL_PAYMENT')}
          payLabel={t('PAYMENT_DETAIL.PAY')}
          {...{ invoice, method, isReady, isBusy }}
          onPay={payNow}
        />
      }
    >
      {visit && <VisitSummary {...visit} />}
      <PaymentForm
        choices={choices}
        methods={methods.data}
        method={method}
        wallets={wallets.data}
        invoice={invoice}
        texts={{
          methodsLabel: t('PAYMENT_METHOD_LIST_TITLE'),
          getWalletLabel: (name) => ofParts('CHECKOUT.WALLET.USE_WALLET', { name }),
          balanceLabel: ofParts('CHECKOUT.WALLET.BALANCE'),
          summaryTitle: ofParts('BASKET_PRICING.SUMMARY'),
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
            wallets={flags}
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

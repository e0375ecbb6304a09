import { PaymentService } from '@mirvela/data/src/payment/enums';
import { usePaymentMethodsQuery } from '@mirvela/data/src/payment/methods';
import { usePaymentWallets } from '@mirvela/data/src/payment/wallets';
import {
  useTelehealthCheckoutInvoice,
  useTelehealthReservationDetail,
} from '@mirvela/data/src/telehealth/checkout';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import type { AppliedDiscount } from '@mirvela/payment/src/DiscountSheet';
import { Invoice } from '@mirvela/payment/src/Invoice';
import { originOf } from '@mirvela/payment/src/origin';
import { PayBar } from '@mirvela/payment/src/PayBar';
import { PaymentMethods } from '@mirvela/payment/src/PaymentMethods';
import { stillCosts } from '@mirvela/payment/src/stillCosts';
import { useChosenMethod, usePaymentChoices } from '@mirvela/payment/src/usePaymentChoices';
import { WalletCard } from '@mirvela/payment/src/WalletCard';
import { inReach, outOfReach } from '@mirvela/ui/src/basics/inert';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TelehealthHeader } from '../home/TelehealthHeader';
import { usePaidVisit } from './usePaidVisit';
import { usePay } from './usePay';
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
  const [discount, setDiscount] = useState<AppliedDiscount>();
  const choices = usePaymentChoices();

  const reservation = useTelehealthReservationDetail(code);
  const isPaid = usePaidVisit(reservation);
  const visit = isPaid ? undefined : reservation.data;
  const invoice = useTelehealthCheckoutInvoice(code, discount?.discountCode, choices.wallets, Boolean(visit));
  const methods = usePaymentMethodsQuery(code, PaymentService.Telehealth, invoice, Boolean(visit));
  const method = useChosenMethod(choices, methods.data);
  const wallets = usePaymentWallets();
  const { pay, isBusy } = usePay(code, method?.url, reservation.isError);

  // Later ones may fail: what she has before her stays, and can't be paid for until there is an invoice again.
  const [hadInvoice, setHadInvoice] = useState(false);
  if (invoice.data && !hadInvoice) setHadInvoice(true);
  const failures = [reservation, methods, wallets, ...(hadInvoice ? [] : [invoice])].filter(
    ({ isError, data }) => isError && !data,
  );
  const [failure] = failures;
  const { doctorFirstName: firstName, doctorLastName: lastName, degree } = reservation.data ?? {};
  const amount = invoice.data && Number(invoice.data.payableAmount ?? 0);

  function retry() {
    for (const { refetch } of failures) refetch();
  }

  function payNow() {
    if (amount === undefined) return;
    const flags = Object.fromEntries(choices.wallets.map((flag) => [flag, true as const]));
    const discountCode = discount && { discountCode: discount.discountCode };
    pay({
      body: { orderId: code, origin: originOf(), ...discountCode, ...flags, type: 'telehealth' },
      amount,
      // A bank says what it takes. Her wallets pay without another word.
      costsAsShown: async () => !choices.wallets.length || stillCosts(invoice),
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
      isLoading={!failure && !(visit && methods.data && wallets.data)}
      isError={Boolean(failure)}
      errorMessage={failure?.error.message}
      onRetry={retry}
      footer={
        <PayBar
          title={t('PAYMENT_DETAIL.FINAL_PAYMENT')}
          pay={t('PAYMENT_DETAIL.PAY')}
          amount={amount}
          method={method}
          // What is known from before may have been paid for since, or cost something else by now.
          loading={isBusy || (Boolean(visit) && (reservation.isFetching || invoice.isRefetching))}
          onPay={payNow}
        />
      }
    >
      {visit && <VisitSummary {...visit} />}
      {/* What has been sent can't be changed any more. */}
      <View ref={isBusy ? outOfReach : inReach} style={[styles.section, isBusy && styles.closed]}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {t('PAYMENT_METHOD_LIST_TITLE')}
        </Text>
        <PaymentMethods
          label={t('PAYMENT_METHOD_LIST_TITLE')}
          methods={methods.data ?? []}
          chosen={method}
          onChoose={choices.chooseMethod}
        />
        {wallets.data?.map((wallet) => (
          <WalletCard
            key={wallet.paymentParameter}
            wallet={wallet}
            label={ofParts('CHECKOUT.WALLET.USE_WALLET', { name: wallet.title })}
            balanceLabel={ofParts('CHECKOUT.WALLET.BALANCE')}
            isSelected={choices.wallets.includes(wallet.paymentParameter)}
            method={method}
            onToggle={() => choices.toggleWallet(wallet.paymentParameter)}
          />
        ))}
        <VisitDiscount
          code={code}
          wallets={choices.wallets}
          methodType={method?.type}
          value={discount}
          onChange={setDiscount}
        />
        <Invoice
          title={ofParts('BASKET_PRICING.SUMMARY')}
          items={invoice.data?.items}
          isLoading={invoice.isLoading}
          onRetry={invoice.refetch}
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  section: { gap: 16, padding: PAGE.PADDING.HORIZONTAL, paddingBottom: 32 },
  closed: { pointerEvents: 'none' },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});

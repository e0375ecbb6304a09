import { PaymentService } from '@mirvela/data/src/payment/enums';
import { usePaymentMethodsQuery } from '@mirvela/data/src/payment/methods';
import { useECommerceIPGPaymentMutation } from '@mirvela/data/src/payment/pay';
import type { CheckoutSummary, PaymentMethod } from '@mirvela/data/src/payment/types';
import { usePaymentWallets } from '@mirvela/data/src/payment/wallets';
import { useCheckoutShippingQuery } from '@mirvela/data/src/shop/delivery';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES, useParams } from '@mirvela/navigation';
import { costsAsShown } from '@mirvela/payment/src/costsAsShown';
import { originOf } from '@mirvela/payment/src/origin';
import { PayBar } from '@mirvela/payment/src/PayBar';
import { PaymentForm } from '@mirvela/payment/src/PaymentForm';
import { useFailures } from '@mirvela/payment/src/useFailures';
import { useChosenMethod, usePaymentChoices } from '@mirvela/payment/src/usePaymentChoices';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { EmptyBasket } from '../basket/EmptyBasket';
import { ShopHeaderStepper } from '../steps/ShopHeaderStepper';
import { useBasketInvoice } from '../steps/useBasketInvoice';
import { ECommerceCheckoutDetail } from './ECommerceCheckoutDetail';
import { ShopDiscount } from './ShopDiscount';
import { usePurchase } from './usePurchase';

const INVOICE = CheckoutSummaryType.Checkout;

let isVisited = false;

const amountOf = (invoice?: CheckoutSummary) => invoice && Number(invoice.payableAmount ?? 0);

/** The last step of a purchase: the basket is paid for by bank, wallet or voucher. */
export function ECommerceCheckout() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.E_COMMERCE_CHECKOUT' });
  const { t: ofParts } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE' });
  const { orderCode } = useParams('ECommerceCheckout');
  const choices = usePaymentChoices();
  const { discount, wallets: flags } = choices;
  const basket = useCheckout(!orderCode);
  const { id = '', lines = [] } = basket.data ?? {};
  const { purchase, pay, finish, ...payment } = usePurchase(basket.data);
  // While a payment is under way the basket may become an order, of which nothing of this can be asked.
  const isBusy = payment.isBusy || Boolean(orderCode);
  const asks = !isBusy && lines.length > 0;
  const shipping = useCheckoutShippingQuery(id, asks);
  const invoice = useBasketInvoice(INVOICE, discount?.discountCode, flags, asks);
  const methods = usePaymentMethodsQuery(id, PaymentService.ECommerce, invoice, asks);
  const method = useChosenMethod(choices, methods.data);
  const wallets = usePaymentWallets();
  const { mutateAsync: send } = useECommerceIPGPaymentMutation(method?.url ?? '');

  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || isVisited) return;
    Analytics.logEvent(AnalyticsEvents.ECommerceCheckOutPageVisit);
    isVisited = true;
  }, [isFocused]);
  const land = useEffectEvent((code: string) => {
    Analytics.logEvent(AnalyticsEvents.ECommerceSuccessfulOrder, { orderCode: code });
    finish(code);
  });
  useEffect(() => {
    if (isFocused && orderCode) land(String(orderCode));
  }, [isFocused, orderCode]);

  const { failure, retry } = useFailures(invoice, [basket, shipping, methods, wallets]);
  // Another basket has come, and what became of the one that she pays for isn't known yet.
  const isSettling = Boolean(orderCode) || (!['rest', 'pay'].includes(purchase.step) && id !== purchase.sent);
  const isEmpty = basket.data !== undefined && !lines.length && !isSettling;
  const isReady = !failure && !isSettling && Boolean(shipping.data && methods.data && wallets.data);
  const amount = amountOf(invoice.data);

  const logChoice = ({ gatewayName }: PaymentMethod) =>
    Analytics.logEvent(AnalyticsEvents.ECommerceChangePaymentMethod, {
      totalPrice: String(amount ?? 0),
      paymentMethod: `ipg_${gatewayName}`,
    });

  function payNow() {
    if (amount === undefined || !method) return;
    // A link may lead here past the delivery. What goes nowhere isn't paid for.
    if (!shipping.data?.address) return goTo(PAGES.BASKET_SHIPMENT.COMPONENT);
    pay({
      send,
      body: { checkoutId: id, origin: originOf(), ...choices.body },
      amount,
      costsAsShown: () => costsAsShown(invoice),
      gatewayName: method.gatewayName,
      hasWallet: flags.length > 0,
    });
  }

  if (isEmpty)
    return (
      <Page header={<Header title={t('TITLE')} />}>
        <EmptyBasket checkoutId={id} isSettled={!basket.isFetching} />
      </Page>
    );
  return (
    <Page
      isScrollable
      useAnimatedScroll
      hasHorizontalPadding={false}
      style={styles.page}
      header={
        <>
          <Header title={t('TITLE')} shadow={!isReady} />
          {isReady && <ShopHeaderStepper step={3} />}
        </>
      }
      isLoading={!failure && !isReady}
      isError={Boolean(failure)}
      errorMessage={failure?.error.message}
      onRetry={retry}
      footer={
        <PayBar
          title={t('PAYMENT_DETAIL.FINAL_PAYMENT')}
          pay={t('PAYMENT_DETAIL.PAY')}
          amount={amount}
          // Nor can she pay before it is known where the basket goes.
          method={shipping.data && method}
          // It may cost something else by now.
          loading={isBusy || invoice.isRefetching}
          onPay={payNow}
        />
      }
    >
      {basket.data && shipping.data && (
        <ECommerceCheckoutDetail checkout={basket.data} checkoutShipmentData={shipping.data} />
      )}
      <Divider style={styles.divider} />
      <PaymentForm
        choices={choices}
        methods={methods.data}
        method={method}
        wallets={wallets.data}
        invoice={invoice}
        texts={{
          methods: t('SPOKEN.METHODS'),
          useWallet: (name) => ofParts('CHECKOUT.E_COMMERCE_CHECKOUT_DETAIL.WALLET.USE_WALLET', { name }),
          balance: ofParts('CHECKOUT.E_COMMERCE_CHECKOUT_DETAIL.WALLET.BALANCE'),
          summary: ofParts('BASKET.BASKET_PRICING.SUMMARY'),
        }}
        isBusy={isBusy}
        onChoose={logChoice}
        discount={
          <ShopDiscount
            checkoutId={id}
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
  page: { paddingTop: 16 },
  divider: { height: 4, marginVertical: 24 },
});

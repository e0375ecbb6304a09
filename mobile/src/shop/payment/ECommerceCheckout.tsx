import { PaymentService } from '@mirvela/data/src/payment/enums';
import { usePaymentMethodsQuery } from '@mirvela/data/src/payment/methods';
import { useECommerceIPGPaymentMutation } from '@mirvela/data/src/payment/pay';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { usePaymentWallets } from '@mirvela/data/src/payment/wallets';
import { useCheckoutShippingQuery } from '@mirvela/data/src/shop/delivery';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { useCheckoutInvoiceMutation } from '@mirvela/data/src/shop/vouchers';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { getWebAppUrl } from '@mirvela/payment/src/getWebAppUrl';
import { isInvoiceUnchanged } from '@mirvela/payment/src/isInvoiceUnchanged';
import { markAsPaid } from '@mirvela/payment/src/outcome/checkOrders';
import { getOrderKey } from '@mirvela/payment/src/outcome/storedPayments';
import { usePayer } from '@mirvela/payment/src/outcome/usePayer';
import { usePayment } from '@mirvela/payment/src/outcome/usePayment';
import { PayBar } from '@mirvela/payment/src/PayBar';
import { PaymentForm } from '@mirvela/payment/src/PaymentForm';
import { useCheckoutState } from '@mirvela/payment/src/useCheckoutState';
import { useInvoice } from '@mirvela/payment/src/useInvoice';
import { useChosenMethod, usePaymentChoices } from '@mirvela/payment/src/usePaymentChoices';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { EmptyBasket } from '../basket/EmptyBasket';
import { ShopHeaderStepper } from '../steps/ShopHeaderStepper';
import { getInvoiceInputs, useBasketInvoice } from '../steps/useBasketInvoice';
import { ECommerceCheckoutDetail } from './ECommerceCheckoutDetail';
import { ShopDiscount } from './ShopDiscount';
import { useBasketCheck } from './useBasketCheck';
import { useDeliveryCheck } from './useDeliveryCheck';

const INVOICE = CheckoutSummaryType.Checkout;

let isVisited = false;

/** The last step of a purchase: the basket is paid for by bank, wallet or voucher. */
export function ECommerceCheckout() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.E_COMMERCE_CHECKOUT' });
  const { t: ofParts } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE' });
  const { orderCode } = useParams('ECommerceCheckout');
  const basket = useCheckout(!orderCode);
  const { id = '', lines = [] } = basket.data ?? {};
  const choices = usePaymentChoices({
    order: id && getOrderKey({ kind: 'basket', id }),
    contents: getInvoiceInputs(basket.data).contents,
  });
  const { discount, walletFlags: flags } = choices;
  // An empty basket has taken the place of the one that was paid for, or will as soon as it is read again.
  const { pay, isPending, ...payment } = usePayment('basket', id, () => !lines.length || Boolean(orderCode));
  // While a payment is under way the basket may become an order, of which nothing of this can be asked.
  const isBusy = payment.isBusy || Boolean(orderCode);
  const asks = !isBusy && choices.isRestored && lines.length > 0;
  const shipping = useCheckoutShippingQuery(id, asks);
  const { mutateAsync: ask } = useCheckoutInvoiceMutation();
  const invoice = useInvoice(
    choices,
    useBasketInvoice(INVOICE, discount?.discountCode, flags, asks),
    (wish) => ask({ checkoutId: id, page: INVOICE, ...wish }),
  );
  const methods = usePaymentMethodsQuery(id, PaymentService.ECommerce, invoice, asks);
  const method = useChosenMethod(choices, methods.data);
  const wallets = usePaymentWallets(asks);
  const { mutateAsync: send } = useECommerceIPGPaymentMutation(method?.url ?? '');

  const { check, contents } = useBasketCheck();
  const delivery = useDeliveryCheck(id, shipping);

  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused || isVisited) return;
    Analytics.logEvent(AnalyticsEvents.ECommerceCheckOutPageVisit);
    isVisited = true;
  }, [isFocused]);
  const payer = usePayer();
  useEffect(() => {
    // The bank has led her here with her order.
    if (isFocused && orderCode && payer) markAsPaid(payer, { kind: 'basket', id: '' }, String(orderCode));
  }, [isFocused, orderCode, payer]);

  // Without lines there is nothing to show before it is known what became of the basket that she has paid for.
  const needed = [basket, ...(lines.length ? [] : [payment.statusQuery]), shipping, methods, wallets];
  const { isReady, pageProps } = useCheckoutState(invoice, needed, !orderCode, isPending);
  const isEmpty = basket.data !== undefined && !lines.length && !isBusy && !payment.statusQuery.isError;
  const totalPrice = String(invoice.data?.payableAmount ?? 0);

  const logChoice = ({ gatewayName }: PaymentMethod) =>
    Analytics.logEvent(AnalyticsEvents.ECommerceChangePaymentMethod, {
      totalPrice,
      paymentMethod: `ipg_${gatewayName}`,
    });

  function payNow() {
    if (!invoice.data || !method) return;
    const { gatewayName } = method;
    const shown = contents();
    pay({
      postPayment: () => send({ checkoutId: id, origin: getWebAppUrl(), ...choices.requestFields }),
      async isUnchanged() {
        const way = (await check(shown)) ? await delivery.fetchIfUnchanged() : undefined;
        return way !== undefined && (await isInvoiceUnchanged(invoice)) && delivery.isComplete(way);
      },
      onAccepted(hasBank) {
        if (hasBank)
          Analytics.logEvent(AnalyticsEvents.ECommercePayCheckOut, {
            totalPrice,
            paymentMethod: `ipg_${gatewayName}`,
          });
        else if (flags.length) Analytics.logEvent(AnalyticsEvents.ECommerceSuccessfulPaymentWallet);
      },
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
      {...pageProps}
      footer={
        <PayBar
          title={t('PAYMENT_DETAIL.FINAL_PAYMENT')}
          payLabel={t('PAYMENT_DETAIL.PAY')}
          {...{ invoice, method, isReady, isBusy }}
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
          methodsLabel: t('SPOKEN.METHODS'),
          getWalletLabel: (name) =>
            ofParts('CHECKOUT.E_COMMERCE_CHECKOUT_DETAIL.WALLET.USE_WALLET', { name }),
          balanceLabel: ofParts('CHECKOUT.E_COMMERCE_CHECKOUT_DETAIL.WALLET.BALANCE'),
          summaryTitle: ofParts('BASKET.BASKET_PRICING.SUMMARY'),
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

/*
 * Runs the payment step of a shop purchase, from loading the basket to handing a payment to
 * `usePayment`. The basket comes first. Its ID and lines then allow the requests for delivery,
 * invoice, payment methods and wallets, whose results fill the page and its pay bar. The user's
 * choices of voucher, wallets and method live in `paymentChoices`, which feeds both the invoice
 * and the payment request. When the route has an `orderCode`, a bank payment has already produced
 * an order, so the basket requests stay off and the page finishes that order instead.
 */
import { PaymentService } from '@mirvela/data/src/payment/enums';
import { usePaymentMethodsForInvoice } from '@mirvela/data/src/payment/methods';
import { useECommerceIPGPaymentMutation } from '@mirvela/data/src/payment/pay';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { usePaymentWallets } from '@mirvela/data/src/payment/wallets';
import { useCheckoutShippingQuery } from '@mirvela/data/src/shop/delivery';
import { CheckoutSummaryType } from '@mirvela/data/src/shop/enums';
import { useCheckoutInvoiceMutation } from '@mirvela/data/src/shop/vouchers';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { getWebAppUrl } from '@mirvela/payment/src/getWebAppUrl';
import { finishPaidOrder } from '@mirvela/payment/src/outcome/checkOrders';
import { getOrderKey } from '@mirvela/payment/src/outcome/storedPayments';
import { usePayment } from '@mirvela/payment/src/outcome/usePayment';
import { useSignedInAccount } from '@mirvela/payment/src/outcome/useSignedInAccount';
import { PayBar } from '@mirvela/payment/src/PayBar';
import { PaymentForm } from '@mirvela/payment/src/PaymentForm';
import { refetchAndCompareInvoice } from '@mirvela/payment/src/refetchAndCompareInvoice';
import { useInvoice } from '@mirvela/payment/src/useInvoice';
import { useChosenPaymentMethod, usePaymentChoices } from '@mirvela/payment/src/usePaymentChoices';
import { usePaymentPageState } from '@mirvela/payment/src/usePaymentPageState';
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
import { getBasketIdAndContents, useBasketInvoice } from '../steps/useBasketInvoice';
import { ECommerceCheckoutDetail } from './ECommerceCheckoutDetail';
import { ShopDiscountBox } from './ShopDiscountBox';
import { useBasketUnchangedCheck } from './useBasketUnchangedCheck';
import { useDeliveryCheck } from './useDeliveryCheck';

/**
 * Used for the basket's invoice and for `fetchInvoice`, so that both ask for the amounts of the
 * same step.
 */
const INVOICE_TYPE = CheckoutSummaryType.Checkout;

/** The analytics event for opening the checkout is logged only once after each start of the app. */
let hasLoggedPageView = false;

/** The last of three steps of a purchase: payment through a bank, with a wallet or with a voucher. */
export function ECommerceCheckout() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.E_COMMERCE_CHECKOUT' });
  const { t: translateShopText } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE' });
  const { orderCode } = useParams('ECommerceCheckout');
  const basketQuery = useCheckout(!orderCode);
  // With these defaults, a basket that hasn't loaded looks the same as an empty one. Code that
  // must tell them apart has to check `basketQuery.data`, as `isEmpty` does.
  const { id: checkoutId = '', lines = [] } = basketQuery.data ?? {};
  const paymentChoices = usePaymentChoices({
    orderKey: checkoutId && getOrderKey({ kind: 'basket', id: checkoutId }),
    basketContents: getBasketIdAndContents(basketQuery.data).contents,
  });
  const { discount, selectedWallets } = paymentChoices;
  // After a payment, the shop replaces the paid basket with an empty one that has another ID. So an empty basket can
  // mean that the previous basket was paid. In this case, the page must show the result of that payment.
  const isBasketPossiblyPaid = !lines.length || Boolean(orderCode);
  const { pay, isPaymentPending, ...payment } = usePayment('basket', checkoutId, () => isBasketPossiblyPaid);
  // During a payment the shop turns the basket into an order. Send no requests for the basket then: they would fail.
  const isPaymentOrCheckRunning = payment.isPaymentOrCheckRunning || Boolean(orderCode);
  // All three conditions matter: no payment may be using the basket, the stored choices must be
  // loaded so that the invoice is requested with them, and the basket must have products.
  const canLoadBasketData =
    !isPaymentOrCheckRunning && paymentChoices.areStoredChoicesLoaded && lines.length > 0;
  const shippingQuery = useCheckoutShippingQuery(checkoutId, canLoadBasketData);
  const { mutateAsync: fetchInvoice } = useCheckoutInvoiceMutation();
  // The last argument fetches an invoice for choices that are passed in, while the query before it
  // follows the voucher and wallets that are currently selected.
  const invoice = useInvoice(
    paymentChoices,
    useBasketInvoice(INVOICE_TYPE, discount?.discountCode, selectedWallets, canLoadBasketData),
    (invoiceChoices) => fetchInvoice({ checkoutId, page: INVOICE_TYPE, ...invoiceChoices }),
  );
  const paymentMethodsQuery = usePaymentMethodsForInvoice(
    checkoutId,
    PaymentService.ECommerce,
    invoice,
    canLoadBasketData,
  );
  const chosenMethod = useChosenPaymentMethod(paymentChoices, paymentMethodsQuery.data);
  const walletsQuery = usePaymentWallets(canLoadBasketData);
  // The request goes to the URL of the chosen method. Without a method, `payNow` returns before it
  // can use this mutation.
  const { mutateAsync: sendPayment } = useECommerceIPGPaymentMutation(chosenMethod?.url ?? '');

  const { isBasketUnchanged, getBasketContents } = useBasketUnchangedCheck();
  const deliveryCheck = useDeliveryCheck(checkoutId, shippingQuery);

  const isFocused = useIsFocused();
  // The flag is outside the component, so leaving the page and opening it again doesn't log the
  // visit a second time. Checking the focus avoids counting a page that is mounted behind another
  // screen.
  useEffect(() => {
    if (!isFocused || hasLoggedPageView) return;
    Analytics.logEvent(AnalyticsEvents.ECommerceCheckOutPageVisit);
    hasLoggedPageView = true;
  }, [isFocused]);
  // The account may become available after the first render. It is a dependency of the effect
  // below, so the paid order is finished as soon as the account is known.
  const account = useSignedInAccount();
  useEffect(() => {
    // The bank's page has redirected the user to this page with the code of the paid order.
    if (isFocused && orderCode && account)
      finishPaidOrder(account, { kind: 'basket', id: '' }, String(orderCode));
  }, [isFocused, orderCode, account]);

  // An empty basket may be the result of a payment. Wait for the payment's status before showing anything.
  const requiredQueries = [
    basketQuery,
    ...(lines.length ? [] : [payment.earlierPaymentsCheck]),
    shippingQuery,
    paymentMethodsQuery,
    walletsQuery,
  ];
  // With lines in the basket, the check of earlier payments isn't among the required queries, so
  // it doesn't hold back a normal checkout.
  const { isContentVisible, pageProps } = usePaymentPageState(
    invoice,
    requiredQueries,
    !orderCode,
    isPaymentPending,
  );
  // Each condition rules out a false "empty basket": the basket hasn't loaded, it has products, a
  // payment or its check is still running, or the check of earlier payments has failed. In the
  // last case, nobody knows yet whether the basket is empty because it was paid.
  const isEmpty =
    basketQuery.data !== undefined &&
    !lines.length &&
    !isPaymentOrCheckRunning &&
    !payment.earlierPaymentsCheck.isError;
  // Used for analytics events only. It is "0" while there is no invoice.
  const totalPrice = String(invoice.data?.payableAmount ?? 0);

  const logMethodChoice = ({ gatewayName }: PaymentMethod) =>
    Analytics.logEvent(AnalyticsEvents.ECommerceChangePaymentMethod, {
      totalPrice,
      paymentMethod: `ipg_${gatewayName}`,
    });

  // Starts a payment with the invoice and method of the current render, and does nothing if either
  // is missing. The analytics events in `onAccepted` therefore describe the price and method at
  // the time of the press, even if the page has rendered again since.
  function payNow() {
    if (!invoice.data || !chosenMethod) return;
    const { gatewayName } = chosenMethod;
    // Must be read before `pay` starts. Read later, it could already contain a changed basket, and
    // the comparison would find no difference from what the user saw.
    const contentsShownToUser = getBasketContents();
    pay({
      sendPaymentRequest: () =>
        sendPayment({ checkoutId, origin: getWebAppUrl(), ...paymentChoices.requestFields }),
      // The checks run one after another and stop at the first failure. `latestShipping` stays
      // undefined if the basket has changed, so neither the invoice nor the delivery is checked
      // then.
      async checkOrderUnchanged() {
        const latestShipping = (await isBasketUnchanged(contentsShownToUser))
          ? await deliveryCheck.refetchWithAddressCheck()
          : undefined;
        // The completeness check uses the delivery data that was just fetched, not the data of the
        // last render, which may be outdated.
        return (
          latestShipping !== undefined &&
          (await refetchAndCompareInvoice(invoice)) &&
          deliveryCheck.ensureDeliveryComplete(latestShipping)
        );
      },
      // A payment without the bank is logged only if a wallet was selected. An order that a
      // voucher covers completely logs neither event.
      onAccepted(needsBank) {
        if (needsBank)
          Analytics.logEvent(AnalyticsEvents.ECommercePayCheckOut, {
            totalPrice,
            paymentMethod: `ipg_${gatewayName}`,
          });
        else if (selectedWallets.length) Analytics.logEvent(AnalyticsEvents.ECommerceSuccessfulPaymentWallet);
      },
    });
  }

  // This early return must stay below all hooks, because React needs the same hooks in the same
  // order on every render.
  if (isEmpty)
    return (
      <Page header={<Header title={t('TITLE')} />}>
        <EmptyBasket checkoutId={checkoutId} isBasketUpToDate={!basketQuery.isFetching} />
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
          <Header title={t('TITLE')} shadow={!isContentVisible} />
          {isContentVisible && <ShopHeaderStepper step={3} />}
        </>
      }
      {...pageProps}
      footer={
        <PayBar
          title={t('PAYMENT_DETAIL.FINAL_PAYMENT')}
          payLabel={t('PAYMENT_DETAIL.PAY')}
          {...{ invoice, chosenMethod, isContentVisible, isPaymentOrCheckRunning }}
          onPay={payNow}
        />
      }
    >
      {basketQuery.data && shippingQuery.data && (
        <ECommerceCheckoutDetail checkout={basketQuery.data} checkoutShipmentData={shippingQuery.data} />
      )}
      <Divider style={styles.divider} />
      <PaymentForm
        paymentChoices={paymentChoices}
        methods={paymentMethodsQuery.data}
        chosenMethod={chosenMethod}
        wallets={walletsQuery.data}
        invoice={invoice}
        texts={{
          methodsLabel: t('SPOKEN.METHODS'),
          // The wallet and summary texts are under the key prefix for shop components, not under
          // that of this screen, so `t` wouldn't find them.
          getWalletLabel: (name) =>
            translateShopText('CHECKOUT.E_COMMERCE_CHECKOUT_DETAIL.WALLET.USE_WALLET', { name }),
          balanceLabel: translateShopText('CHECKOUT.E_COMMERCE_CHECKOUT_DETAIL.WALLET.BALANCE'),
          summaryTitle: translateShopText('BASKET.BASKET_PRICING.SUMMARY'),
        }}
        isPaymentOrCheckRunning={isPaymentOrCheckRunning}
        onChoose={logMethodChoice}
        discountElement={
          <ShopDiscountBox
            appliedDiscount={discount}
            onDiscountChange={(newDiscount) => paymentChoices.setDiscount(newDiscount ?? undefined)}
            paymentParameter={selectedWallets}
            paymentMethodType={chosenMethod?.type}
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

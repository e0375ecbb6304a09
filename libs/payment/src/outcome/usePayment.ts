import { showToast } from '@mirvela/core';
import {
  cancelPendingSite as cancelOpeningBankPage,
  openExternalSite,
} from '@mirvela/core/src/device/openExternalSite';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { getErrorMessage, isRejectedRequest, parseError } from '@mirvela/data/src/errors/errors';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import type { Order } from '@mirvela/data/src/payment/outcome';
import type { PaymentResponse } from '@mirvela/data/src/payment/pay';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  checkOrder,
  checkOrders,
  finishPaidOrder,
  getBlockingError,
  type OrderResult,
  sendOnce,
  stopTracking,
  subscribeToResults,
} from './checkOrders';
import { getNextStep, isPending } from './rules';
import { useRegisterPaymentPage } from './showOrderResult';
import { findSentOrder, getOrderKey, saveSentOrder } from './storedPayments';
import { isStillSignedIn, type Payer, usePayer } from './usePayer';

type PaymentOptions = {
  sendPaymentRequest: () => Promise<ApiResponse<PaymentResponse>>;
  /** Returns whether the order and its price are still as the user sees them. Shows a toast if they have changed. */
  isUnchanged: () => Promise<boolean>;
  /**
   * Called when the server accepts the payment. `needsBank` says whether the user still has to pay on a bank's page.
   */
  onAccepted: (needsBank: boolean) => void;
};

const getBankUrl = ({ data }: ApiResponse<PaymentResponse>) =>
  (typeof data?.url === 'string' && data.url) || undefined;

const showMessage = (text: string) => text && showToast({ text });

/**
 * Pays for a visit or a basket, but never twice. Before it sends a payment, it makes sure that earlier ones have
 * failed. Afterwards it checks the order itself, because an error response doesn't prove that the payment has failed.
 * When the order is paid, the result replaces the payment page.
 */
export function usePayment(
  kind: 'visit' | 'basket',
  orderId: string,
  /**
   * Returns true for orders that this page also handles although their ID isn't `orderId`. For example, the ID is
   * unknown until the basket has loaded.
   */
  isAlsoOrderOfPage: (order: Order) => boolean = () => false,
) {
  const payer = usePayer();
  const isScreenFocused = useIsScreenFocused();
  // Going back and forward in the browser unmounts this page and opens a new copy of it. `isMounted` prevents the
  // old copy from sending a payment after that. Otherwise, the user could pay again on the new copy.
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  const isFocused = useIsFocused();
  /** The IDs of all orders that this page has shown. A paid basket is replaced by a new one with another ID. */
  const shownIds = useRef(new Set<string>());
  const isOrderOfPage = (order: Order) =>
    order.kind === kind &&
    (order.id === orderId || shownIds.current.has(order.id) || isAlsoOrderOfPage(order));
  useRegisterPaymentPage(isOrderOfPage);

  const [unknownResult, setUnknownResult] = useState<OrderResult>();
  /** An order of this page whose payment was accepted, but whose result isn't known yet. */
  const [pendingOrder, setPendingOrder] = useState<Order>();
  /** Keeps the payment button disabled until the result replaces this page. */
  const [isPaid, setPaid] = useState(false);
  function updateFromResults(results: OrderResult[]) {
    setUnknownResult(results.find(({ outcome }) => outcome === 'unknown'));
    if (
      results.some(({ order, outcome }) => outcome === 'paid' && order.kind === kind && order.id === orderId)
    )
      setPaid(true);
  }

  const checkEarlierPayments = useEffectEvent(async (currentPayer: Payer) => {
    const previousIds = orderId ? [...shownIds.current].filter((shownId) => shownId !== orderId) : [];
    if (orderId) shownIds.current.add(orderId);
    const results = await Promise.all([
      checkOrders(currentPayer, isOrderOfPage),
      ...previousIds.map((previousId) =>
        checkOrder(currentPayer, { kind, id: previousId, at: FetchApi.getServerTime() }),
      ),
    ]);
    updateFromResults(results.flat());
    // Before the basket has loaded, its ID is unknown, so `pendingOrder` may belong to another basket. Reset it then.
    setPendingOrder((order) => (order && isOrderOfPage(order) ? order : undefined));
  });
  // The payment button stays disabled until the earlier payments for this ID have been checked. One may still be
  // running although the page that sent it is closed.
  const [lastCheckedOrderId, setLastCheckedOrderId] = useState<string>();
  const [checkCount, setCheckCount] = useState(1);
  useEffect(() => {
    if (!isFocused || !payer) return;
    let isCurrent = true;
    checkEarlierPayments(payer).finally(() => isCurrent && setLastCheckedOrderId(orderId));
    return () => {
      isCurrent = false;
    };
  }, [isFocused, payer, orderId, checkCount]);

  /** Returns whether a new payment may be sent. If not, shows the reason unless the user already sees a result. */
  async function canSendPayment(currentPayer: Payer) {
    const isFromSameService = (order: Order) => (order.kind === 'basket') === (kind === 'basket');
    const results = await checkOrders(currentPayer, isFromSameService);
    // A visit may have been paid on another device, so check it even if this device has sent no payment. A basket needs
    // no check here: `isUnchanged` refetches it, and a paid basket is replaced by a new one.
    if (kind === 'visit' && !results.some(({ order }) => order.id === orderId))
      results.push(await checkOrder(currentPayer, { kind, id: orderId, at: FetchApi.getServerTime() }));
    updateFromResults(results);
    const nextStep = getNextStep(results, FetchApi.getServerTime(), orderId);
    if (nextStep === 'fail') showMessage(getErrorMessage(getBlockingError(results)));
    return nextStep === 'send';
  }

  /**
   * Opens the bank's page and resolves when the user returns to the app. In browsers the bank's page replaces the app.
   * If the browser unloads the app, this never resolves.
   */
  async function visitBank(bankUrl: string) {
    let onReturn = () => {};
    const userReturn = new Promise<void>((resolve) => {
      onReturn = resolve;
    });
    if (await openExternalSite(bankUrl, onReturn)) await userReturn;
    else showMessage(getErrorText('SERVER_ERROR'));
  }

  async function sendPayment(
    currentPayer: Payer,
    { sendPaymentRequest, isUnchanged, onAccepted }: PaymentOptions,
  ) {
    if (!(await canSendPayment(currentPayer))) return;
    const isOrderUnchanged = await isUnchanged();
    // The amount may have changed because a wallet was used for another payment. Refetch the wallets' balances.
    if (!isOrderUnchanged)
      currentPayer.cache.queryClient.invalidateQueries({ queryKey: [URLS.PAYMENT_WALLETS] });
    // Don't pay if the user has left this page in the meantime.
    if (!isOrderUnchanged || !isMounted.current || !isScreenFocused()) return;
    const order = { kind, id: orderId, at: FetchApi.getServerTime() };
    const earlierOrder = await findSentOrder(currentPayer.accountId, order);
    let message = getErrorText('SERVER_ERROR');
    let isRejected = false;
    let orderCode: string | undefined;
    try {
      const response = await sendOnce(
        currentPayer,
        order,
        sendPaymentRequest,
        (paymentResponse) => !getBankUrl(paymentResponse),
      );
      const bankUrl = getBankUrl(response);
      onAccepted(Boolean(bankUrl));
      if (!bankUrl && kind === 'basket') orderCode = response.data?.code;
      if (bankUrl) await saveSentOrder(currentPayer.accountId, { ...order, hasBank: true });
      // Don't open the bank's page if the user is on another screen now.
      if (bankUrl && isScreenFocused()) await visitBank(bankUrl);
      if (bankUrl) message = '';
    } catch (error) {
      message = getErrorMessage(error);
      isRejected = isRejectedRequest(error);
    }
    // If the response contains the code of the shop's order, the basket is paid and needs no check.
    const isPaidBasket = orderCode && isStillSignedIn(currentPayer);
    if (isPaidBasket) await finishPaidOrder(currentPayer, order, String(orderCode));
    const result: OrderResult = isPaidBasket
      ? { order, outcome: 'paid' }
      : await checkOrder(currentPayer, order);
    updateFromResults([result]);
    const { outcome } = result;
    if (outcome === 'paid') return;
    if (isRejected && outcome === 'unpaid') await stopTracking(currentPayer, order, earlierOrder);
    if (!isPending(result)) showMessage(message);
  }

  const isPaying = useRef(false);
  const [isBusy, setBusy] = useState(false);
  async function pay(options: PaymentOptions) {
    // Ignore a second tap. The ref changes at once, but the button is disabled only after the next render.
    if (!payer || isPaying.current) return;
    isPaying.current = true;
    setBusy(true);
    // The bank's page of an earlier attempt may still be loading. If it opened now, the user could pay twice.
    cancelOpeningBankPage();
    // Errors that prevent the payment request have already shown a toast.
    await sendPayment(payer, options).catch(() => undefined);
    isPaying.current = false;
    setBusy(false);
  }

  const handleResult = useEffectEvent((result: OrderResult) => {
    const { order, outcome } = result;
    if (isPending(result)) {
      if (isOrderOfPage(order)) setPendingOrder(order);
      return;
    }
    // A paid order stays pending here, so that the payment button is disabled until the result replaces this page.
    if (!pendingOrder || getOrderKey(order) !== getOrderKey(pendingOrder) || outcome === 'paid') return;
    setPendingOrder(undefined);
    if (!isPaying.current) showMessage(getErrorText('SERVER_ERROR'));
  });
  useEffect(() => subscribeToResults((result) => handleResult(result)), []);

  return {
    pay,
    isBusy: isBusy || isPaid || lastCheckedOrderId !== orderId || pendingOrder !== undefined,
    isPending: pendingOrder !== undefined,
    /**
     * Says whether the check of earlier payments has failed. It has the same fields as a React Query result, so that
     * the page can show the error and a retry button.
     */
    statusQuery: {
      data: unknownResult ? undefined : true,
      isError: unknownResult !== undefined,
      error: parseError(unknownResult?.error),
      refetch() {
        setLastCheckedOrderId(undefined);
        setUnknownResult(undefined);
        setCheckCount(checkCount + 1);
      },
    },
  };
}

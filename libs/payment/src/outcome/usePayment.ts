import { showToast } from '@mirvela/core';
import {
  cancelOpeningExternalSite as cancelOpeningBankPage,
  openExternalSite,
} from '@mirvela/core/src/device/openExternalSite';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { getErrorMessage, isRejectedRequest, parseError } from '@mirvela/data/src/errors/errors';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import type { Order, SubmittedOrder } from '@mirvela/data/src/payment/outcome';
import type { PaymentResponse } from '@mirvela/data/src/payment/pay';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  checkIfOrderIsPaid,
  checkIfOrdersArePaid,
  finishPaidOrder,
  getBlockingError,
  type OrderResult,
  replaceOrRemoveSubmittedOrder,
  saveOrderAndSendRequest,
  subscribeToResults,
} from './checkOrders';
import { decideOnNewPayment, isPaymentPending } from './rules';
import { useReplacePageWithOrderResult } from './showOrderResult';
import { findSubmittedOrder, getOrderKey, saveSubmittedOrder } from './storedPayments';
import { isStillSignedIn, type SignedInAccount, useSignedInAccount } from './useSignedInAccount';

type PaymentOptions = {
  sendPaymentRequest: () => Promise<ApiResponse<PaymentResponse>>;
  /** Returns whether the order and its price are still as the user sees them. Shows a toast if they have changed. */
  checkOrderUnchanged: () => Promise<boolean>;
  /**
   * Called when the server accepts the payment. `needsBankPayment` says whether the user still has to pay on
   * a bank's page.
   */
  onAccepted: (needsBankPayment: boolean) => void;
};

const getBankUrl = ({ data }: ApiResponse<PaymentResponse>) =>
  (typeof data?.url === 'string' && data.url) || undefined;

const showToastIfNotEmpty = (text: string) => text && showToast({ text });

/**
 * Pays for a visit or a basket, but never twice. Before it sends a payment, it makes sure that earlier ones have
 * failed. Afterwards it checks the order itself, because an error response doesn't prove that the payment has failed.
 * When the order is paid, the result replaces the payment page.
 */
export function usePayment(
  orderKind: 'visit' | 'basket',
  orderId: string,
  /**
   * Returns true for orders that this page also handles although their ID isn't `orderId`. For example, the ID is
   * unknown until the basket has loaded.
   */
  isAlsoHandledByPage: (order: Order) => boolean = () => false,
) {
  const account = useSignedInAccount();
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
  const shownOrderIds = useRef(new Set<string>());
  const isOrderOfPage = (order: Order) =>
    order.kind === orderKind &&
    (order.id === orderId || shownOrderIds.current.has(order.id) || isAlsoHandledByPage(order));
  useReplacePageWithOrderResult(isOrderOfPage);

  /** Describes an order for a request or a check that starts now. */
  const createOrder = (id: string): SubmittedOrder => ({ kind: orderKind, id, at: FetchApi.getServerTime() });

  const [failedCheck, setFailedCheck] = useState<OrderResult>();
  /** An order of this page whose payment was accepted, but whose result isn't known yet. */
  const [pendingOrder, setPendingOrder] = useState<Order>();
  /** Keeps the payment button disabled until the result replaces this page. */
  const [isPaid, setPaid] = useState(false);
  function updateStateFromResults(results: OrderResult[]) {
    setFailedCheck(results.find(({ outcome }) => outcome === 'unknown'));
    if (
      results.some(
        ({ order, outcome }) => outcome === 'paid' && order.kind === orderKind && order.id === orderId,
      )
    )
      setPaid(true);
  }

  const checkEarlierPayments = useEffectEvent(async (currentAccount: SignedInAccount) => {
    const previousIds = orderId ? [...shownOrderIds.current].filter((shownId) => shownId !== orderId) : [];
    if (orderId) shownOrderIds.current.add(orderId);
    const results = await Promise.all([
      checkIfOrdersArePaid(currentAccount, isOrderOfPage),
      ...previousIds.map((previousId) => checkIfOrderIsPaid(currentAccount, createOrder(previousId))),
    ]);
    updateStateFromResults(results.flat());
    // `pendingOrder` may belong to another basket, because it may have been set before this basket's ID was known. In
    // that case, reset it.
    setPendingOrder((order) => (order && isOrderOfPage(order) ? order : undefined));
  });
  // The payment button stays disabled until the earlier payments for this ID have been checked. One may still be
  // running although the page that sent it is closed.
  const [lastCheckedOrderId, setLastCheckedOrderId] = useState<string>();
  const [retryCount, setRetryCount] = useState(1);
  useEffect(() => {
    if (!isFocused || !account) return;
    let isCurrent = true;
    checkEarlierPayments(account).finally(() => isCurrent && setLastCheckedOrderId(orderId));
    return () => {
      isCurrent = false;
    };
  }, [isFocused, account, orderId, retryCount]);

  /** Returns whether a new payment may be sent. If not, shows the reason unless the user already sees a result. */
  async function checkPaymentAllowed(currentAccount: SignedInAccount) {
    const isSameKindOfPurchase = (order: Order) => (order.kind === 'basket') === (orderKind === 'basket');
    const results = await checkIfOrdersArePaid(currentAccount, isSameKindOfPurchase);
    // A visit may have been paid on another device, so check it even if this device has sent no payment. A basket needs
    // no check here. `checkOrderUnchanged` refetches it later and notices if it was paid, because the server then
    // returns a new basket.
    if (orderKind === 'visit' && !results.some(({ order }) => order.id === orderId))
      results.push(await checkIfOrderIsPaid(currentAccount, createOrder(orderId)));
    updateStateFromResults(results);
    const decision = decideOnNewPayment(results, FetchApi.getServerTime(), orderId);
    if (decision === 'showError') showToastIfNotEmpty(getErrorMessage(getBlockingError(results)));
    return decision === 'send';
  }

  /**
   * Opens the bank's page and resolves when the user returns to the app. In browsers the bank's page replaces the app.
   * If the browser unloads the app, this never resolves.
   */
  async function openBankPage(bankUrl: string) {
    let onReturn = () => {};
    const userReturn = new Promise<void>((resolve) => {
      onReturn = resolve;
    });
    if (await openExternalSite(bankUrl, onReturn)) await userReturn;
    else showToastIfNotEmpty(getErrorText('SERVER_ERROR'));
  }

  async function sendPayment(
    currentAccount: SignedInAccount,
    { sendPaymentRequest, checkOrderUnchanged, onAccepted }: PaymentOptions,
  ) {
    if (!(await checkPaymentAllowed(currentAccount))) return;
    const isOrderUnchanged = await checkOrderUnchanged();
    // The amount may have changed because a wallet was used for another payment. Refetch the wallets' balances.
    if (!isOrderUnchanged)
      currentAccount.cache.queryClient.invalidateQueries({ queryKey: [URLS.PAYMENT_WALLETS] });
    // Don't pay if the user has left this page in the meantime.
    if (!isOrderUnchanged || !isMounted.current || !isScreenFocused()) return;
    const order = createOrder(orderId);
    const earlierOrder = await findSubmittedOrder(currentAccount.accountId, order);
    let message = getErrorText('SERVER_ERROR');
    let isRequestRejected = false;
    let orderCode: string | undefined;
    try {
      const response = await saveOrderAndSendRequest(
        currentAccount,
        order,
        sendPaymentRequest,
        (paymentResponse) => !getBankUrl(paymentResponse),
      );
      const bankUrl = getBankUrl(response);
      onAccepted(Boolean(bankUrl));
      if (!bankUrl && orderKind === 'basket') orderCode = response.data?.code;
      // `hasBank` says that the user was sent to a bank's page.
      if (bankUrl) await saveSubmittedOrder(currentAccount.accountId, { ...order, hasBank: true });
      // Don't open the bank's page if the user is on another screen now.
      if (bankUrl && isScreenFocused()) await openBankPage(bankUrl);
      if (bankUrl) message = '';
    } catch (error) {
      message = getErrorMessage(error);
      isRequestRejected = isRejectedRequest(error);
    }
    // If the response contains the code of the shop's order, the basket is paid and needs no check.
    const canFinishPaidBasket = orderCode && isStillSignedIn(currentAccount);
    if (canFinishPaidBasket) await finishPaidOrder(currentAccount, order, String(orderCode));
    const result: OrderResult = canFinishPaidBasket
      ? { order, outcome: 'paid' }
      : await checkIfOrderIsPaid(currentAccount, order);
    updateStateFromResults([result]);
    const { outcome } = result;
    if (outcome === 'paid') return;
    if (isRequestRejected && outcome === 'unpaid')
      await replaceOrRemoveSubmittedOrder(currentAccount, order, earlierOrder);
    if (!isPaymentPending(result)) showToastIfNotEmpty(message);
  }

  const isPayingRef = useRef(false);
  const [isPaymentRunning, setPaymentRunning] = useState(false);
  async function pay(options: PaymentOptions) {
    // Ignore a second tap. The ref changes at once, but the button is disabled only after the next render.
    if (!account || isPayingRef.current) return;
    isPayingRef.current = true;
    setPaymentRunning(true);
    // The bank's page of an earlier attempt may still be loading. If it opened now, the user could pay twice.
    cancelOpeningBankPage();
    // Errors that prevent the payment request have already shown a toast.
    await sendPayment(account, options).catch(() => undefined);
    isPayingRef.current = false;
    setPaymentRunning(false);
  }

  const handleResult = useEffectEvent((result: OrderResult) => {
    const { order, outcome } = result;
    if (isPaymentPending(result)) {
      if (isOrderOfPage(order)) setPendingOrder(order);
      return;
    }
    // Keep `pendingOrder` after a successful payment: it disables the payment button until the result page opens.
    if (!pendingOrder || getOrderKey(order) !== getOrderKey(pendingOrder) || outcome === 'paid') return;
    setPendingOrder(undefined);
    if (!isPayingRef.current) showToastIfNotEmpty(getErrorText('SERVER_ERROR'));
  });
  useEffect(() => subscribeToResults((result) => handleResult(result)), []);

  return {
    pay,
    isPaymentOrCheckRunning:
      isPaymentRunning || isPaid || lastCheckedOrderId !== orderId || pendingOrder !== undefined,
    isPaymentPending: pendingOrder !== undefined,
    /**
     * Says whether the check of earlier payments has failed. It has the same fields as a React Query result, so that
     * the page can show the error and a retry button.
     */
    earlierPaymentsCheck: {
      data: failedCheck ? undefined : true,
      isError: failedCheck !== undefined,
      error: parseError(failedCheck?.error),
      refetch() {
        setLastCheckedOrderId(undefined);
        setFailedCheck(undefined);
        setRetryCount(retryCount + 1);
      },
    },
  };
}

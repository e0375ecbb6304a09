import { foregroundState, loadWithRetry } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { isPermanentlyRejected } from '@mirvela/data/src/errors/errors';
import { fetchPaidOrderCode, type Order, type SubmittedOrder } from '@mirvela/data/src/payment/outcome';
import i18n, { Namespace } from '@mirvela/i18n';
import {
  getOutcomeOfUnpaidOrder,
  getRetryDelay,
  isExpired,
  isPaymentPending,
  type PaymentOutcome,
} from './rules';
import { showOrderResult } from './showOrderResult';
import {
  findSubmittedOrder,
  getOrderKey,
  getSubmittedOrders,
  removeStoredOrderAndChoices,
  removeSubmittedOrder,
  saveSubmittedOrder,
} from './storedPayments';
import { isStillSignedIn, type SignedInAccount } from './useSignedInAccount';

export type OrderResult = {
  order: SubmittedOrder;
  outcome: PaymentOutcome;
  /** Why the payment status couldn't be loaded. */
  error?: unknown;
};

/** Payment and booking requests that are still running, by order key. An order can't be checked before they end. */
const runningRequests = new Map<string, Promise<unknown>>();
const runningOrderChecks = new Map<string, Promise<OrderResult>>();
/** The keys of orders that needed no payment on a bank's page, for example because a wallet covered the whole price. */
const orderKeysPaidWithoutBank = new Set<string>();
const retryTimers = new Map<string, ReturnType<typeof setTimeout>>();
const resultListeners = new Set<(result: OrderResult) => void>();

const doNothing = () => undefined;

/** Refetches the data that a payment has changed: the list of visits, or the basket and the shop's orders. */
async function refetchAfterPayment({ cache }: SignedInAccount, { kind }: Order) {
  if (kind !== 'basket') {
    cache.queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_RESERVATIONS_LIST] });
    return;
  }
  const { clearPaidBasket } = await loadWithRetry(() => import('@mirvela/shop/src/basket/clearPaidBasket'));
  clearPaidBasket(cache.queryClient);
}

/** Shows the result of a paid or booked order, refetches the changed data and removes the order from the storage. */
export async function finishPaidOrder(account: SignedInAccount, order: Order, orderCode: string) {
  clearTimeout(retryTimers.get(getOrderKey(order)));
  showOrderResult(order, orderCode, orderKeysPaidWithoutBank.delete(getOrderKey(order)));
  refetchAfterPayment(account, order).catch(doNothing);
  await removeStoredOrderAndChoices(account.accountId, order);
}

/** `orderCode` is the code of the visit or of the shop's order. Undefined unless it is paid. */
type PaymentStatus = { orderCode?: string; outcome: PaymentOutcome; error?: unknown };

async function fetchPaymentStatus(order: SubmittedOrder): Promise<PaymentStatus> {
  try {
    const orderCode = await fetchPaidOrderCode(order);
    return {
      orderCode,
      outcome: orderCode ? 'paid' : getOutcomeOfUnpaidOrder(order, FetchApi.getServerTime()),
    };
  } catch (error) {
    return { outcome: isPermanentlyRejected(error) ? 'statusRequestRejected' : 'unknown', error };
  }
}

/**
 * After a payment is accepted, the server may need some seconds to update the order. So the order is fetched again
 * after each of these delays.
 */
const QUICK_RETRY_DELAYS_IN_SECONDS = [1, 2, 4, 8];
/** After the server has accepted a payment, quick retries are useful only for this time. */
const QUICK_RETRY_PERIOD_MS = 15_000;

/** Calls the listener with every result, including those of automatic checks in the background. */
export function subscribeToResults(listener: (result: OrderResult) => void) {
  resultListeners.add(listener);
  return () => {
    resultListeners.delete(listener);
  };
}

function notifyResultListeners(result: OrderResult) {
  for (const listener of resultListeners) listener(result);
  return result;
}

/**
 * Counts the repeated checks of an order. `firstCheckAt` is the time of the first one, which runs when the user opens
 * the app or the payment page, or returns to it.
 */
type CheckAttempt = { attemptNumber: number; firstCheckAt: number };

async function findOrderResult(
  account: SignedInAccount,
  orderToCheck: SubmittedOrder,
  attempt: CheckAttempt,
): Promise<OrderResult> {
  const orderKey = getOrderKey(orderToCheck);
  await runningRequests.get(orderKey);
  if (!isStillSignedIn(account)) return { order: orderToCheck, outcome: 'unknown' };
  // The stored order says whether the payment was accepted. The caller may not know that after a reload of the page.
  const storedOrder = await findSubmittedOrder(account.accountId, orderToCheck);
  const order = { ...orderToCheck, ...storedOrder, acceptedAt: storedOrder?.acceptedAt };
  const retryDelays =
    FetchApi.getServerTime() - (order.acceptedAt ?? 0) < QUICK_RETRY_PERIOD_MS
      ? QUICK_RETRY_DELAYS_IN_SECONDS
      : [];
  let { orderCode, outcome, error } = await fetchPaymentStatus(order);
  for (const seconds of retryDelays) {
    if (orderCode || !isStillSignedIn(account)) break;
    if (isPaymentPending({ order, outcome })) notifyResultListeners({ order, outcome, error });
    await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
    ({ orderCode, outcome, error } = await fetchPaymentStatus(order));
  }
  if (!isStillSignedIn(account)) return { order, outcome: 'unknown' };
  if (orderCode) await finishPaidOrder(account, order, orderCode);
  else if (isExpired(order, outcome, FetchApi.getServerTime())) {
    // The order won't be checked again. Remove `acceptedAt`, so that the app stops showing the payment as pending.
    order.acceptedAt = undefined;
    await removeStoredOrderAndChoices(account.accountId, order);
  } else scheduleNextCheck(account, order, outcome, attempt);
  return notifyResultListeners({ order, outcome, error });
}

function scheduleNextCheck(
  account: SignedInAccount,
  order: SubmittedOrder,
  outcome: PaymentOutcome,
  { attemptNumber, firstCheckAt }: CheckAttempt,
) {
  const orderKey = getOrderKey(order);
  clearTimeout(retryTimers.get(orderKey));
  const retryDelay = getRetryDelay(outcome, attemptNumber, FetchApi.getServerTime() - firstCheckAt);
  if (retryDelay === undefined) return;
  const checkAgain = async () => {
    // In the background the checks stop. `useCheckPendingPayments` starts them again when the user returns.
    if (!foregroundState.isActive()) return;
    if (await findSubmittedOrder(account.accountId, order))
      checkIfOrderIsPaid(account, order, { attemptNumber: attemptNumber + 1, firstCheckAt });
  };
  retryTimers.set(orderKey, setTimeout(checkAgain, retryDelay));
}

/**
 * Finds out whether an order is paid, and shows the result to the user if it is. Callers that check the same order at
 * the same time share one check.
 */
export function checkIfOrderIsPaid(
  account: SignedInAccount,
  order: SubmittedOrder,
  attempt: CheckAttempt = { attemptNumber: 1, firstCheckAt: FetchApi.getServerTime() },
): Promise<OrderResult> {
  const orderKey = getOrderKey(order);
  const runningCheck = runningOrderChecks.get(orderKey);
  if (runningCheck) return runningCheck;
  const newCheck = findOrderResult(account, order, attempt).finally(() => {
    if (runningOrderChecks.get(orderKey) === newCheck) runningOrderChecks.delete(orderKey);
  });
  runningOrderChecks.set(orderKey, newCheck);
  return newCheck;
}

/** Checks all sent orders whose result isn't known yet, or only those that match the filter. */
export async function checkIfOrdersArePaid(
  account: SignedInAccount,
  filter: (order: SubmittedOrder) => boolean = () => true,
) {
  const orders = (await getSubmittedOrders(account.accountId)).filter(filter);
  return Promise.all(orders.map((order) => checkIfOrderIsPaid(account, order)));
}

/** Returns the error to show when these results don't allow a new payment. */
export const getBlockingError = (results: OrderResult[]) =>
  results.some(isPaymentPending)
    ? new Error(i18n.t('ACCEPTED', { ns: Namespace.Payment }))
    : results.find(({ error }) => error)?.error;

/**
 * Sends a payment or booking request that must take effect only once. The order is stored before the request is sent.
 * Otherwise its result couldn't be found after a lost response, a reload or a crash.
 */
export async function saveOrderAndSendRequest<ServerResponse>(
  { accountId }: SignedInAccount,
  order: SubmittedOrder,
  sendRequest: () => Promise<ServerResponse>,
  isAcceptedWithoutBank: (response: ServerResponse) => boolean = () => false,
): Promise<ServerResponse> {
  const orderKey = getOrderKey(order);
  const request = saveSubmittedOrder(accountId, order)
    .then(sendRequest)
    .then(async (response) => {
      if (isAcceptedWithoutBank(response)) {
        orderKeysPaidWithoutBank.add(orderKey);
        await saveSubmittedOrder(accountId, { ...order, acceptedAt: FetchApi.getServerTime() });
      }
      return response;
    });
  const requestEnd = request.then(doNothing, doNothing);
  runningRequests.set(orderKey, requestEnd);
  // A check that is already running may have read the record before this request. The next caller needs a new check.
  runningOrderChecks.delete(orderKey);
  await requestEnd;
  if (runningRequests.get(orderKey) === requestEnd) runningRequests.delete(orderKey);
  return request;
}

/**
 * Removes an order whose request was rejected or whose result is known, so that it isn't checked again. Pass
 * `earlierOrder` if an earlier request for the same order must still be checked: it is stored instead.
 */
export const replaceOrRemoveSubmittedOrder = (
  { accountId }: SignedInAccount,
  order: SubmittedOrder,
  earlierOrder?: SubmittedOrder,
) => {
  if (earlierOrder) return saveSubmittedOrder(accountId, earlierOrder);
  clearTimeout(retryTimers.get(getOrderKey(order)));
  return removeSubmittedOrder(accountId, order);
};

import type { SubmittedOrder } from '@mirvela/data/src/payment/outcome';

/**
 * What is known about an order for which a request was sent.
 * - `processing`: the server has accepted a payment without a bank, but the order's record still says "unpaid".
 * - `statusRequestRejected`: the server refuses to return the order's record, and trying again won't help.
 * - `unknown`: the record couldn't be read, for example because the device is offline.
 */
export type PaymentOutcome = 'paid' | 'unpaid' | 'processing' | 'statusRequestRejected' | 'unknown';

const SECOND = 1000;
const DAY = 24 * 60 * 60 * SECOND;

/**
 * After the server has accepted a payment, the payment button stays disabled for at most this time. It ends as soon as
 * the order's record shows that the order is paid.
 */
const MAX_PAY_BUTTON_BLOCK_MS = 5 * 60 * SECOND;

/** An order that looks unpaid is checked again for this long, because the bank may report a payment late. */
const POLLING_DURATION_MS = 5 * 60 * SECOND;

/**
 * If the user books the same visit type again within this time after a payment, the app opens the existing visit.
 * Otherwise the user could pay for two visits.
 */
const REOPEN_VISIT_PERIOD_MS = 5 * 60 * SECOND;

/**
 * Returns the outcome of an order that the server reports as "unpaid". The server can say this for some time after it
 * has accepted a payment. After `MAX_PAY_BUTTON_BLOCK_MS`, it means that the payment has failed.
 */
export const getOutcomeOfUnpaidOrder = ({ acceptedAt }: SubmittedOrder, now: number): PaymentOutcome =>
  acceptedAt !== undefined && now - acceptedAt < MAX_PAY_BUTTON_BLOCK_MS ? 'processing' : 'unpaid';

/**
 * True if another check will probably return the same outcome. False for "unknown", because the next check may succeed.
 */
const isProbablyFinal = (outcome: PaymentOutcome) =>
  outcome === 'unpaid' || outcome === 'statusRequestRejected';

/**
 * Returns the milliseconds to wait before an order is checked again, or `undefined` to stop. `msSinceFirstCheck` starts
 * when the user returns to the app or to the payment page. An unknown outcome is checked until it's known.
 */
export function getRetryDelay(
  outcome: PaymentOutcome,
  attemptNumber: number,
  msSinceFirstCheck: number,
): number | undefined {
  if (outcome === 'paid' || (isProbablyFinal(outcome) && msSinceFirstCheck > POLLING_DURATION_MS))
    return undefined;
  return Math.min(2 ** attemptNumber, 30) * SECOND;
}

/** Whether to forget an order: it was sent more than a day ago and no payment has been found. */
export const isExpired = ({ at: sentAt }: SubmittedOrder, outcome: PaymentOutcome, now: number) =>
  isProbablyFinal(outcome) && now - sentAt > DAY;

type OrderResult = { order: SubmittedOrder; outcome: PaymentOutcome };

/**
 * Whether the server has accepted a payment whose result can't be read yet. Don't show this as an error: the user would
 * pay a second time.
 */
export const isPaymentPending = ({ order: { acceptedAt }, outcome }: OrderResult) =>
  acceptedAt !== undefined && outcome !== 'paid' && outcome !== 'unpaid';

/**
 * Decides what to do with a new payment or booking after the earlier orders have been checked: send it, stop without a
 * message, or show an error. `orderId` is the order to pay for. Other orders block it only while their
 * outcome is unknown, and for one day at most.
 */
export function decideOnNewPayment(
  results: OrderResult[],
  now: number,
  orderId?: string,
): 'send' | 'stopWithoutMessage' | 'showError' {
  // The app has just shown that an earlier order is paid. Let the user decide whether to pay for another one.
  if (results.some(({ outcome }) => outcome === 'paid')) return 'stopWithoutMessage';
  const blocksNewPayment = ({ order: { id, at: sentAt }, outcome }: OrderResult) =>
    id === orderId ? outcome !== 'unpaid' : outcome === 'unknown' && now - sentAt < DAY;
  return results.some(blocksNewPayment) ? 'showError' : 'send';
}

/**
 * Whether the server may still report the payment for a visit as successful. While this is true, booking the visit
 * again could charge the user twice.
 */
export const mayPaymentStillSucceed = (
  { order: { kind, at: sentAt, acceptedAt = sentAt }, outcome }: OrderResult,
  now: number,
) => kind === 'visit' && outcome !== 'statusRequestRejected' && now - acceptedAt < REOPEN_VISIT_PERIOD_MS;

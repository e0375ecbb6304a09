import type { SentOrder } from '@mirvela/data/src/payment/outcome';

/**
 * What is known about an order for which a request was sent.
 * - `accepted`: the server has accepted a payment without a bank, but the order's record still says "unpaid".
 * - `checkRejected`: the server refuses to return the order's record, and trying again won't help.
 * - `unknown`: the record couldn't be read, for example because the device is offline.
 */
export type Outcome = 'paid' | 'unpaid' | 'accepted' | 'checkRejected' | 'unknown';

const SECOND = 1000;
const DAY = 24 * 60 * 60 * SECOND;

/**
 * After the server has accepted a payment, the payment button stays disabled for at most this time. It ends as soon as
 * the order's record shows that the order is paid.
 */
const PAY_BLOCK_PERIOD = 5 * 60 * SECOND;

/** An order that looks unpaid is checked again for this long, because the bank may report a payment late. */
const POLLING_PERIOD = 5 * 60 * SECOND;

/**
 * If the user books the same visit type again within this time after a payment, the app opens the existing visit.
 * Otherwise the user could pay for two visits.
 */
const REBOOKING_BLOCK_PERIOD = 5 * 60 * SECOND;

/**
 * Interprets an order's record that says "unpaid". The record can lag behind an accepted payment. If it still says
 * "unpaid" after `PAY_BLOCK_PERIOD`, the payment has failed.
 */
export const getUnpaidOutcome = ({ acceptedAt }: SentOrder, now: number): Outcome =>
  acceptedAt !== undefined && now - acceptedAt < PAY_BLOCK_PERIOD ? 'accepted' : 'unpaid';

/**
 * Whether the outcome will probably stay the same. It changes only if the bank or the server is still processing a
 * payment. "unknown" isn't final, because the next check may succeed.
 */
const isLikelyFinal = (outcome: Outcome) => outcome === 'unpaid' || outcome === 'checkRejected';

/**
 * Returns the milliseconds to wait before an order is checked again, or `undefined` to stop. `msSinceFirstCheck` starts
 * when the user returns to the app or to the payment page. An unknown outcome is checked until it's known.
 */
export function getRetryDelay(
  outcome: Outcome,
  attemptNumber: number,
  msSinceFirstCheck: number,
): number | undefined {
  if (outcome === 'paid' || (isLikelyFinal(outcome) && msSinceFirstCheck > POLLING_PERIOD)) return undefined;
  return Math.min(2 ** attemptNumber, 30) * SECOND;
}

/** Whether to forget an order: it was sent more than a day ago and no payment has been found. */
export const isExpired = ({ at: sentAt }: SentOrder, outcome: Outcome, now: number) =>
  isLikelyFinal(outcome) && now - sentAt > DAY;

type OrderResult = { order: SentOrder; outcome: Outcome };

/**
 * Whether the server has accepted a payment whose result can't be read yet. Don't show this as an error: the user would
 * pay a second time.
 */
export const isPending = ({ order: { acceptedAt }, outcome }: OrderResult) =>
  acceptedAt !== undefined && outcome !== 'paid' && outcome !== 'unpaid';

/**
 * Decides what to do with a new payment or booking after the earlier orders have been checked: send it, stop without a
 * message, or fail with an error message. `orderId` is the order to pay for. Other orders block it only while their
 * outcome is unknown, and for one day at most.
 */
export function getNextStep(results: OrderResult[], now: number, orderId?: string): 'send' | 'stop' | 'fail' {
  // The app has just shown that an earlier order is paid. Let the user decide whether to pay for another one.
  if (results.some(({ outcome }) => outcome === 'paid')) return 'stop';
  const isBlocking = ({ order, outcome }: OrderResult) =>
    order.id === orderId ? outcome !== 'unpaid' : outcome === 'unknown' && now - order.at < DAY;
  return results.some(isBlocking) ? 'fail' : 'send';
}

/**
 * Whether a payment for a visit may still be recorded. Until then, booking the visit again could charge the user twice.
 */
export const mayStillBePaid = (
  { order: { kind, at: sentAt, acceptedAt = sentAt }, outcome }: OrderResult,
  now: number,
) => kind === 'visit' && outcome !== 'checkRejected' && now - acceptedAt < REBOOKING_BLOCK_PERIOD;

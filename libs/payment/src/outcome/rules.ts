import type { SentOrder } from '@mirvela/data/src/payment/outcome';

/**
 * What is known of an order that was sent. "accepted": the server has taken the payment without a bank, and its record
 * doesn't say so yet. "withheld": the server refuses to tell, and will go on doing so.
 */
export type Outcome = 'paid' | 'unpaid' | 'accepted' | 'withheld' | 'unknown';

const SECOND = 1000;
const DAY = 24 * 60 * 60 * SECOND;

/** How long a bank may be at work after it has let her go, and a server after it has accepted a payment. */
const SETTLING = 5 * 60 * SECOND;

/** What it means that an order's record says "unpaid". An answer that sounds accepted may also have meant nothing. */
export const getUnpaidOutcome = ({ acceptedAt }: SentOrder, now: number): Outcome =>
  acceptedAt !== undefined && now - acceptedAt < SETTLING ? 'accepted' : 'unpaid';

/** Asking again tells nothing new, unless something else has changed. */
const isFinal = (outcome: Outcome) => outcome === 'unpaid' || outcome === 'withheld';

/**
 * Milliseconds until an order is asked for again, although nothing says that something has changed, so long after she
 * has come back to the app. A dead line is retried until it lives.
 */
export function getRetryDelay(outcome: Outcome, attempt: number, sinceReturn: number): number | undefined {
  if (outcome === 'paid' || (isFinal(outcome) && sinceReturn > SETTLING)) return undefined;
  return Math.min(2 ** attempt, 30) * SECOND;
}

/** Nobody pays for it any more, or will ever be told of it. */
export const isExpired = ({ at }: SentOrder, outcome: Outcome, now: number) =>
  isFinal(outcome) && now - at > DAY;

type Answer = { order: SentOrder; outcome: Outcome };

/**
 * The server has taken the payment, and nobody can read yet what has become of it. That is no failure, and she pays no
 * second time.
 */
export const isPending = ({ order: { acceptedAt }, outcome }: Answer) =>
  acceptedAt !== undefined && outcome !== 'paid' && outcome !== 'unpaid';

/**
 * What a press on PAY, or on the button that books, leads to after those that were sent before it have been asked for.
 * One that no server can tell of keeps her from paying for something else for a day, not for good.
 */
export function getNextStep(answers: Answer[], now: number, id?: string): 'send' | 'stop' | 'fail' {
  // She has just been told, and decides anew.
  if (answers.some(({ outcome }) => outcome === 'paid')) return 'stop';
  const isOpen = ({ order, outcome }: Answer) =>
    order.id === id ? outcome !== 'unpaid' : outcome === 'unknown' && now - order.at < DAY;
  return answers.some(isOpen) ? 'fail' : 'send';
}

/** Whether a visit's payment may still arrive. Who books the visit again would pay for another one as well. */
export const mayStillBePaid = ({ order: { kind, at, acceptedAt = at }, outcome }: Answer, now: number) =>
  kind === 'visit' && outcome !== 'withheld' && now - acceptedAt < SETTLING;

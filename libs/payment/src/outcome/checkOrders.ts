import { appState, loadWithRetry } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { isDefinitiveRejection } from '@mirvela/data/src/errors/errors';
import { fetchPaidOrderCode, type Order, type SentOrder } from '@mirvela/data/src/payment/outcome';
import i18n, { Namespace } from '@mirvela/i18n';
import { isStillSignedIn, type Payer } from './payer';
import { getRetryDelay, getUnpaidOutcome, isExpired, isPending, type Outcome } from './rules';
import { showOrderResult } from './showOrderResult';
import {
  findSentOrder,
  getOrderKey,
  getSentOrders,
  removeOrderAndChoices,
  removeSentOrder,
  saveSentOrder,
} from './storedPayments';

export type Answer = {
  order: SentOrder;
  outcome: Outcome;
  /** Why it isn't known. */
  error?: unknown;
};

/** Requests under way, by order: until one has ended, nobody can say what came of it. */
const sending = new Map<string, Promise<unknown>>();
const asking = new Map<string, Promise<Answer>>();
/** Orders for which the server has answered that no bank is needed. */
const withoutBank = new Set<string>();
const timers = new Map<string, ReturnType<typeof setTimeout>>();
const listeners = new Set<(answer: Answer) => void>();

const nothing = () => undefined;

/** What is shown of visits, baskets and orders is no longer true. */
async function refresh({ cache }: Payer, { kind }: Order) {
  if (kind !== 'basket') {
    cache.queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_RESERVATIONS_LIST] });
    return;
  }
  const { clearPaidBasket } = await loadWithRetry(() => import('@mirvela/shop/src/basket/clearPaidBasket'));
  clearPaidBasket(cache.queryClient);
}

/** An order has been found to be paid or booked. */
export async function markAsPaid(payer: Payer, order: Order, code: string) {
  clearTimeout(timers.get(getOrderKey(order)));
  showOrderResult(order, code, withoutBank.delete(getOrderKey(order)));
  refresh(payer, order).catch(nothing);
  await removeOrderAndChoices(payer.account, order);
}

type Read = { code?: string; outcome: Outcome; error?: unknown };

async function read(order: SentOrder): Promise<Read> {
  try {
    const code = await fetchPaidOrderCode(order);
    return { code, outcome: code ? 'paid' : getUnpaidOutcome(order, FetchApi.getServerTime()) };
  } catch (error) {
    return { outcome: isDefinitiveRejection(error) ? 'withheld' : 'unknown', error };
  }
}

/** Seconds between the looks at an order whose payment was accepted. */
const PAUSES = [1, 2, 4, 8];
const PATIENCE = 15_000;

/** Tells of each answer, also of one that nobody has asked for. */
export function subscribeToResults(listener: (answer: Answer) => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

function spread(answer: Answer) {
  for (const hear of listeners) hear(answer);
  return answer;
}

/** One of several attempts, of which the first is made when she comes back to the app or to the page. */
type Attempt = { number: number; since: number };

async function findOut(payer: Payer, sent: SentOrder, attempt: Attempt): Promise<Answer> {
  const key = getOrderKey(sent);
  await sending.get(key);
  if (!isStillSignedIn(payer)) return { order: sent, outcome: 'unknown' };
  // The page may have been left or loaded anew since it was accepted.
  const kept = await findSentOrder(payer.account, sent);
  const order = { ...sent, ...kept, acceptedAt: kept?.acceptedAt };
  // It may be there a moment later.
  const pauses = FetchApi.getServerTime() - (order.acceptedAt ?? 0) < PATIENCE ? PAUSES : [];
  let { code, outcome, error } = await read(order);
  for (const seconds of pauses) {
    if (code || !isStillSignedIn(payer)) break;
    if (isPending({ order, outcome })) spread({ order, outcome, error });
    await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
    ({ code, outcome, error } = await read(order));
  }
  if (!isStillSignedIn(payer)) return { order, outcome: 'unknown' };
  if (code) await markAsPaid(payer, order, code);
  else if (isExpired(order, outcome, FetchApi.getServerTime())) {
    // Nobody looks for it any more.
    order.acceptedAt = undefined;
    await removeOrderAndChoices(payer.account, order);
  } else askAgain(payer, order, outcome, attempt);
  return spread({ order, outcome, error });
}

function askAgain(payer: Payer, order: SentOrder, outcome: Outcome, { number, since }: Attempt) {
  const key = getOrderKey(order);
  clearTimeout(timers.get(key));
  const pause = getRetryDelay(outcome, number, FetchApi.getServerTime() - since);
  if (pause === undefined) return;
  const look = async () => {
    // Whoever comes back to the app has it asked anew.
    if (!appState.isActive()) return;
    if (await findSentOrder(payer.account, order)) checkOrder(payer, order, { number: number + 1, since });
  };
  timers.set(key, setTimeout(look, pause));
}

/** Finds out what became of an order, once for all who want to know, and tells her when it is paid. */
export function checkOrder(
  payer: Payer,
  order: SentOrder,
  attempt: Attempt = { number: 1, since: FetchApi.getServerTime() },
): Promise<Answer> {
  const key = getOrderKey(order);
  const running = asking.get(key);
  if (running) return running;
  const answer = findOut(payer, order, attempt).finally(() => {
    if (asking.get(key) === answer) asking.delete(key);
  });
  asking.set(key, answer);
  return answer;
}

/** The same for all that has been sent and isn't settled, or for some of it. */
export async function checkOrders(payer: Payer, isMeant: (order: SentOrder) => boolean = () => true) {
  const sent = (await getSentOrders(payer.account)).filter(isMeant);
  return Promise.all(sent.map((order) => checkOrder(payer, order)));
}

/** Why nothing more can be sent after these answers. An accepted payment that is still looked for is no error. */
export const getBlockingError = (answers: Answer[]) =>
  answers.some(isPending)
    ? new Error(i18n.t('ACCEPTED', { ns: Namespace.Payment }))
    : answers.find(({ error }) => error)?.error;

/**
 * Sends a request that must take effect once. It is noted before it goes out, so that its outcome is found also when
 * the answer, the page or the app gets lost. `needsNoBank` says so of an answer.
 */
export async function sendOnce<Reply>(
  { account }: Payer,
  order: SentOrder,
  post: () => Promise<Reply>,
  needsNoBank: (reply: Reply) => boolean = () => false,
): Promise<Reply> {
  const key = getOrderKey(order);
  const request = saveSentOrder(account, order)
    .then(post)
    .then(async (reply) => {
      if (needsNoBank(reply)) {
        withoutBank.add(key);
        await saveSentOrder(account, { ...order, acceptedAt: FetchApi.getServerTime() });
      }
      return reply;
    });
  const ended = request.then(nothing, nothing);
  sending.set(key, ended);
  // What is being read now may be older than the request.
  asking.delete(key);
  await ended;
  if (sending.get(key) === ended) sending.delete(key);
  return request;
}

/**
 * The server has refused it, or all is known of it: nothing is to be expected any more, but for what was sent `earlier` for
 * the same order.
 */
export const stopTracking = ({ account }: Payer, order: SentOrder, earlier?: SentOrder) => {
  if (earlier) return saveSentOrder(account, earlier);
  clearTimeout(timers.get(getOrderKey(order)));
  return removeSentOrder(account, order);
};

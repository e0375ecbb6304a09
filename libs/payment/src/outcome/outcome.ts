import { appState, loadWithRetry } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { isJudgement } from '@mirvela/data/src/errors/errors';
import { type Order, readOutcome, type SentOrder } from '@mirvela/data/src/payment/outcome';
import i18n, { Namespace } from '@mirvela/i18n';
import { isStillHere, type Payer } from './account';
import { findSent, forgetOrder, forgetSent, keepSent, orderKey, readSent } from './kept';
import { isGivenUp, isSought, type Outcome, pauseAfter, whileUnpaid } from './rules';
import { tell } from './tell';

export type Answer = {
  order: SentOrder;
  outcome: Outcome;
  /** Why it isn't known. */
  failure?: unknown;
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
  const { forgetPaidBasket } = await loadWithRetry(() => import('@mirvela/shop/src/basket/paidBasket'));
  forgetPaidBasket(cache.queryClient);
}

/** An order has been found to be paid or booked. */
export async function conclude(payer: Payer, order: Order, code: string) {
  clearTimeout(timers.get(orderKey(order)));
  tell(order, code, withoutBank.delete(orderKey(order)));
  refresh(payer, order).catch(nothing);
  await forgetOrder(payer.account, order);
}

type Read = { code?: string; outcome: Outcome; failure?: unknown };

async function read(order: SentOrder): Promise<Read> {
  try {
    const code = await readOutcome(order);
    return { code, outcome: code ? 'paid' : whileUnpaid(order, FetchApi.now()) };
  } catch (failure) {
    return { outcome: isJudgement(failure) ? 'withheld' : 'unknown', failure };
  }
}

/** Seconds between the looks at an order whose payment was accepted. */
const PAUSES = [1, 2, 4, 8];
const PATIENCE = 15_000;

/** Tells of each answer, also of one that nobody has asked for. */
export function hearAnswers(listener: (answer: Answer) => void) {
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
  const key = orderKey(sent);
  await sending.get(key);
  if (!isStillHere(payer)) return { order: sent, outcome: 'unknown' };
  // The page may have been left or loaded anew since it was accepted.
  const kept = await findSent(payer.account, sent);
  const order = { ...sent, ...kept, acceptedAt: kept?.acceptedAt };
  // It may be there a moment later.
  const pauses = FetchApi.now() - (order.acceptedAt ?? 0) < PATIENCE ? PAUSES : [];
  let { code, outcome, failure } = await read(order);
  for (const seconds of pauses) {
    if (code || !isStillHere(payer)) break;
    if (isSought({ order, outcome })) spread({ order, outcome, failure });
    await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
    ({ code, outcome, failure } = await read(order));
  }
  if (!isStillHere(payer)) return { order, outcome: 'unknown' };
  if (code) await conclude(payer, order, code);
  else if (isGivenUp(order, outcome, FetchApi.now())) {
    // Nobody looks for it any more.
    order.acceptedAt = undefined;
    await forgetOrder(payer.account, order);
  } else askAgain(payer, order, outcome, attempt);
  return spread({ order, outcome, failure });
}

function askAgain(payer: Payer, order: SentOrder, outcome: Outcome, { number, since }: Attempt) {
  const key = orderKey(order);
  clearTimeout(timers.get(key));
  const pause = pauseAfter(outcome, number, FetchApi.now() - since);
  if (pause === undefined) return;
  const look = async () => {
    // Whoever comes back to the app has it asked anew.
    if (!appState.isActive()) return;
    if (await findSent(payer.account, order)) ask(payer, order, { number: number + 1, since });
  };
  timers.set(key, setTimeout(look, pause));
}

/** Finds out what became of an order, once for all who want to know, and tells her when it is paid. */
export function ask(
  payer: Payer,
  order: SentOrder,
  attempt: Attempt = { number: 1, since: FetchApi.now() },
): Promise<Answer> {
  const key = orderKey(order);
  const running = asking.get(key);
  if (running) return running;
  const answer = findOut(payer, order, attempt).finally(() => {
    if (asking.get(key) === answer) asking.delete(key);
  });
  asking.set(key, answer);
  return answer;
}

/** The same for all that has been sent and isn't settled, or for some of it. */
export async function askAll(payer: Payer, isMeant: (order: SentOrder) => boolean = () => true) {
  const sent = (await readSent(payer.account)).filter(isMeant);
  return Promise.all(sent.map((order) => ask(payer, order)));
}

/** Why nothing more can be sent after these answers. An accepted payment that is still looked for is no error. */
export const whyNot = (answers: Answer[]) =>
  answers.some(isSought)
    ? new Error(i18n.t('ACCEPTED', { ns: Namespace.Payment }))
    : answers.find(({ failure }) => failure)?.failure;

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
  const key = orderKey(order);
  const request = keepSent(account, order)
    .then(post)
    .then(async (reply) => {
      if (needsNoBank(reply)) {
        withoutBank.add(key);
        await keepSent(account, { ...order, acceptedAt: FetchApi.now() });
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
export const takeBack = ({ account }: Payer, order: SentOrder, earlier?: SentOrder) => {
  if (earlier) return keepSent(account, earlier);
  clearTimeout(timers.get(orderKey(order)));
  return forgetSent(account, order);
};

import { showToast } from '@mirvela/core';
import { cancelPendingSite, openExternalSite } from '@mirvela/core/src/device/openExternalSite';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { getErrorMessage, isRejectedRequest, parseError } from '@mirvela/data/src/errors/errors';
import { errorText } from '@mirvela/data/src/errors/texts';
import type { Order } from '@mirvela/data/src/payment/outcome';
import type { PaymentResponse } from '@mirvela/data/src/payment/pay';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type Answer,
  checkOrder,
  checkOrders,
  getBlockingError,
  markAsPaid,
  sendOnce,
  stopTracking,
  subscribeToResults,
} from './checkOrders';
import { isStillSignedIn, type Payer, usePayer } from './payer';
import { getNextStep, isPending } from './rules';
import { useRegisterPaymentPage } from './showOrderResult';
import { findSentOrder, getOrderKey, saveSentOrder } from './storedPayments';

type Wish = {
  post: () => Promise<ApiResponse<PaymentResponse>>;
  /** Asks whether what she has seen still holds. What has changed has been told by then. */
  isUnchanged: () => Promise<boolean>;
  /** The server has agreed. Without a bank nothing was left to pay. */
  onAccepted: (hasBank: boolean) => void;
};

const bankOf = ({ data }: ApiResponse<PaymentResponse>) =>
  (typeof data?.url === 'string' && data.url) || undefined;

const say = (text: string) => text && showToast({ text });

/**
 * Pays for a visit or a basket, and never twice. Before a payment goes out, those from before must be known to have
 * failed; afterwards the visit or the basket itself is read, whatever the answer was. The page that is paid on gives way
 * to what came of it.
 */
export function usePayment(
  kind: 'visit' | 'basket',
  id: string,
  /** Whether another basket's payment belongs to this page too. */
  isMine: (order: Order) => boolean = () => false,
) {
  const payer = usePayer();
  const isInFront = useIsScreenFocused();
  // Who steps back and forth has another page of the same name in front of her, where PAY is open again.
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => {
      isHere.current = false;
    };
  }, []);
  const isFocused = useIsFocused();
  /** All that has stood here: another basket takes the place of one that is paid, wherever that was done. */
  const own = useRef(new Set<string>());
  const isOwn = (order: Order) =>
    order.kind === kind && (order.id === id || own.current.has(order.id) || isMine(order));
  useRegisterPaymentPage(isOwn);

  const [unclear, setUnclear] = useState<Answer>();
  /** An accepted payment of this page whose end can't be read yet. */
  const [sought, setSought] = useState<Order>();
  /** The page gives way to what came of it: nothing is asked for it any more. */
  const [isPaid, setPaid] = useState(false);
  function learn(answers: Answer[]) {
    setUnclear(answers.find(({ outcome }) => outcome === 'unknown'));
    if (answers.some(({ order, outcome }) => outcome === 'paid' && order.kind === kind && order.id === id))
      setPaid(true);
  }

  const look = useEffectEvent(async (by: Payer) => {
    const gone = id ? [...own.current].filter((other) => other !== id) : [];
    if (id) own.current.add(id);
    const answers = await Promise.all([
      checkOrders(by, isOwn),
      ...gone.map((other) => checkOrder(by, { kind, id: other, at: FetchApi.getServerTime() })),
    ]);
    learn(answers.flat());
    // Until the basket had come, it might have been the one that was paid for.
    setSought((order) => (order && isOwn(order) ? order : undefined));
  });
  // Until it is known what became of earlier payments, also of one that is still under way from a page that she has left.
  const [known, setKnown] = useState<string>();
  const [looks, setLooks] = useState(1);
  useEffect(() => {
    if (!isFocused || !payer) return;
    let isCurrent = true;
    look(payer).finally(() => isCurrent && setKnown(id));
    return () => {
      isCurrent = false;
    };
  }, [isFocused, payer, id, looks]);

  /** Whether nothing stands against another payment. */
  async function isFree(by: Payer) {
    const isRelated = (order: Order) => (order.kind === 'basket') === (kind === 'basket');
    const answers = await checkOrders(by, isRelated);
    // The basket is read before each payment anyway, and is another one once it is paid.
    if (kind === 'visit' && !answers.some(({ order }) => order.id === id))
      answers.push(await checkOrder(by, { kind, id, at: FetchApi.getServerTime() }));
    learn(answers);
    const next = getNextStep(answers, FetchApi.getServerTime(), id);
    if (next === 'fail') say(getErrorMessage(getBlockingError(answers)));
    return next === 'send';
  }

  /** Resolves when she is back from the bank. Where the bank is the same page, that is never. */
  async function visitBank(address: string) {
    let come = () => {};
    const back = new Promise<void>((resolve) => {
      come = resolve;
    });
    if (await openExternalSite(address, come)) await back;
    else say(errorText('SERVER_ERROR'));
  }

  async function send(by: Payer, { post, isUnchanged, onAccepted }: Wish) {
    if (!(await isFree(by))) return;
    const isSame = await isUnchanged();
    // A wallet may have paid for something else.
    if (!isSame) by.cache.queryClient.invalidateQueries({ queryKey: [URLS.PAYMENT_WALLETS] });
    // Who has gone on meanwhile pays nothing.
    if (!isSame || !isHere.current || !isInFront()) return;
    const order = { kind, id, at: FetchApi.getServerTime() };
    const earlier = await findSentOrder(by.account, order);
    let message = errorText('SERVER_ERROR');
    let isRefused = false;
    let orderCode: string | undefined;
    try {
      const reply = await sendOnce(by, order, post, (answer) => !bankOf(answer));
      const bank = bankOf(reply);
      onAccepted(Boolean(bank));
      if (!bank && kind === 'basket') orderCode = reply.data?.code;
      if (bank) await saveSentOrder(by.account, { ...order, hasBank: true });
      // Nor is she taken away from elsewhere.
      if (bank && isInFront()) await visitBank(bank);
      if (bank) message = '';
    } catch (failure) {
      message = getErrorMessage(failure);
      isRefused = isRejectedRequest(failure);
    }
    // The shop has named what the basket has become.
    const isNamed = orderCode && isStillSignedIn(by);
    if (isNamed) await markAsPaid(by, order, String(orderCode));
    const answer: Answer = isNamed ? { order, outcome: 'paid' } : await checkOrder(by, order);
    learn([answer]);
    const { outcome } = answer;
    if (outcome === 'paid') return;
    if (isRefused && outcome === 'unpaid') await stopTracking(by, order, earlier);
    if (!isPending(answer)) say(message);
  }

  const isPaying = useRef(false);
  const [isBusy, setBusy] = useState(false);
  async function pay(wish: Wish) {
    // A second press sends nothing.
    if (!payer || isPaying.current) return;
    isPaying.current = true;
    setBusy(true);
    // The bank's page of the payment before may be slow, and would take money for the same thing.
    cancelPendingSite();
    // What kept it from being sent has been told.
    await send(payer, wish).catch(() => undefined);
    isPaying.current = false;
    setBusy(false);
  }

  const hear = useEffectEvent((answer: Answer) => {
    const { order, outcome } = answer;
    if (isPending(answer)) {
      if (isOwn(order)) setSought(order);
      return;
    }
    // Once it is paid the page gives way.
    if (!sought || getOrderKey(order) !== getOrderKey(sought) || outcome === 'paid') return;
    setSought(undefined);
    if (!isPaying.current) say(errorText('SERVER_ERROR'));
  });
  useEffect(() => subscribeToResults((answer) => hear(answer)), []);

  return {
    pay,
    isBusy: isBusy || isPaid || known !== id || sought !== undefined,
    isPending: sought !== undefined,
    /** What became of the payments before. As any other reading it may fail, and can be tried again. */
    statusQuery: {
      data: unclear ? undefined : true,
      isError: unclear !== undefined,
      error: parseError(unclear?.error),
      refetch() {
        setKnown(undefined);
        setUnclear(undefined);
        setLooks(looks + 1);
      },
    },
  };
}

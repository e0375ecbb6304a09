import { showToast } from '@mirvela/core';
import { leaveFor } from '@mirvela/core/src/device/leaveFor';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { getErrorMessage, isRefusal } from '@mirvela/data/src/errors/errors';
import { errorText } from '@mirvela/data/src/errors/texts';
import type { Order } from '@mirvela/data/src/payment/outcome';
import type { PaymentReply } from '@mirvela/data/src/payment/pay';
import type { Reply } from '@mirvela/data/src/query/types';
import { useInFront } from '@mirvela/navigation';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type Payer, usePayer } from './account';
import { ask, askAll, sendOnce, takeBack } from './outcome';
import { nextAfter } from './rules';
import { usePageOf } from './tell';

type Wish = {
  post: () => Promise<Reply<PaymentReply>>;
  /** Asks whether what she has seen still holds. What has changed has been told by then. */
  isAsShown: () => Promise<boolean>;
  /** The server has agreed. Without a bank nothing was left to pay. */
  onAccepted: (hasBank: boolean) => void;
};

const bankOf = ({ data }: Reply<PaymentReply>) => (typeof data?.url === 'string' && data.url) || undefined;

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
  const isInFront = useInFront();
  const isFocused = useIsFocused();
  /** The order that was sent from here: another basket may have taken its place since. */
  const own = useRef<string>(undefined);
  const isOwn = (order: Order) =>
    order.kind === kind && (order.id === id || order.id === own.current || isMine(order));
  usePageOf(isOwn);

  // Until it is known what became of earlier payments, also of one that is still under way from a page that she has left.
  const [isKnown, setKnown] = useState(false);
  const look = useEffectEvent((by: Payer) => askAll(by, isOwn));
  useEffect(() => {
    if (isFocused && payer) look(payer).finally(() => setKnown(true));
  }, [isFocused, payer, id]);

  /** Whether nothing stands against another payment. */
  async function isFree(by: Payer) {
    const isRelated = (order: Order) => (order.kind === 'basket') === (kind === 'basket');
    const answers = await askAll(by, isRelated);
    // The basket is read before each payment anyway, and is another one once it is paid.
    if (kind === 'visit' && !answers.some(({ order }) => order.id === id))
      answers.push(await ask(by, { kind, id, at: FetchApi.now() }));
    const next = nextAfter(answers.map(({ outcome }) => outcome));
    if (next === 'fail') say(getErrorMessage(answers.find(({ failure }) => failure)?.failure));
    return next === 'send';
  }

  /** Resolves when she is back from the bank. Where the bank is the same page, that is never. */
  async function visitBank(address: string) {
    let come = () => {};
    const back = new Promise<void>((resolve) => {
      come = resolve;
    });
    if (await leaveFor(address, come)) await back;
    else say(errorText('SERVER_ERROR'));
  }

  async function send(by: Payer, { post, isAsShown, onAccepted }: Wish) {
    // Who has gone on meanwhile pays nothing.
    if (!(await isFree(by)) || !(await isAsShown()) || !isInFront()) return;
    own.current = id;
    const order = { kind, id, at: FetchApi.now() };
    let message = errorText('SERVER_ERROR');
    let isRefused = false;
    try {
      const bank = bankOf(await sendOnce(by, order, post, (answer) => !bankOf(answer)));
      onAccepted(Boolean(bank));
      // Nor is she taken away from elsewhere.
      if (bank && isInFront()) await visitBank(bank);
      if (bank) message = '';
    } catch (failure) {
      message = getErrorMessage(failure);
      isRefused = isRefusal(failure);
    }
    const { outcome } = await ask(by, order);
    if (outcome === 'paid') return;
    if (isRefused && outcome === 'unpaid') await takeBack(by, order);
    say(message);
  }

  const isPaying = useRef(false);
  const [isBusy, setBusy] = useState(false);
  async function pay(wish: Wish) {
    // A second press sends nothing.
    if (!payer || isPaying.current) return;
    isPaying.current = true;
    setBusy(true);
    // What kept it from being sent has been told.
    await send(payer, wish).catch(() => undefined);
    isPaying.current = false;
    setBusy(false);
  }

  return { pay, isBusy: isBusy || !isKnown };
}

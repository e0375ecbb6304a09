import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { isRefusal } from '@mirvela/data/src/errors/errors';
import { isUnpayable, readVisitType, type SentOrder } from '@mirvela/data/src/payment/outcome';
import type { Reply } from '@mirvela/data/src/query/types';
import type { CreatedReservation, ReservationBody } from '@mirvela/data/src/telehealth/booking';
import { useInFront } from '@mirvela/navigation';
import { useRef } from 'react';
import { type Payer, usePayer } from './account';
import { findSent } from './kept';
import { type Answer, ask, askAll, sendOnce, takeBack, whyNot } from './outcome';
import { isUnderWay, nextAfter } from './rules';
import { showFound, usePageOf } from './tell';

type Booked = Reply<CreatedReservation>;

/** She has been told all there is to tell: an error without words shows none. */
const told = () => new Error();

/** The visit that she is booking again while its payment may still arrive. It can be paid for only once. */
async function findUnderWay(answers: Answer[], visitType: string) {
  for (const { order } of answers.filter((item) => isUnderWay(item, FetchApi.now()))) {
    const isSame = String(await readVisitType(order.id)) === visitType;
    // The clinic refuses an invoice when the time to pay is over, and also when the visit is paid. A wallet's payment may
    // reach the record a moment later; a bank's has had her whole way back for that.
    if (isSame && !(order.hasBank && (await isUnpayable(order.id)))) return order.id;
  }
  return undefined;
}

/** Books once: a visit that is free needs no payment, and would be hers twice. */
async function bookOnce(payer: Payer, order: SentOrder, post: () => Promise<Booked>) {
  // What she has just paid for may be the very same visit.
  const answers = await askAll(payer, ({ kind }) => kind !== 'basket');
  const next = nextAfter(answers, FetchApi.now());
  if (next === 'stop') throw told();
  if (next === 'fail') throw whyNot(answers) ?? told();
  const earlier = await findSent(payer.account, order);
  const underWay = await findUnderWay(answers, order.id);
  if (underWay) return { data: { code: underWay }, status: 200, statusText: '', headers: {} };
  try {
    const reply = await sendOnce(payer, order, post);
    await takeBack(payer, order);
    return reply;
  } catch (failure) {
    if (isRefusal(failure)) await takeBack(payer, order, earlier);
    else if ((await ask(payer, order)).outcome === 'paid') throw told();
    throw failure;
  }
}

/** What the hooks that book need to do so once. The doctor's name, where it is known, is as lists of visits have it. */
export function useBooking(doctor?: string) {
  const payer = usePayer();
  const isInFront = useInFront();
  const wanted = useRef<string>(undefined);
  // Left open after a lost answer, the page would book the same visit again.
  usePageOf(({ kind, id }) => kind === 'booking' && id === wanted.current);
  return {
    async send(body: ReservationBody, post: () => Promise<Booked>) {
      if (!payer) return post();
      const id = String(body.doctorVisitType);
      wanted.current = id;
      const reply = await bookOnce(payer, { kind: 'booking', id, at: FetchApi.now(), doctor }, post);
      wanted.current = undefined;
      return reply;
    },
    /** Tells her of a free visit when she has left the page before the answer came. */
    tellIfGone({ data: { code, session } }: Booked) {
      if (session && !isInFront()) showFound({ kind: 'booking', code });
    },
  };
}

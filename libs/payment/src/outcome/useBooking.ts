import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import { fetchVisitTypeId, isUnpayable, type SentOrder } from '@mirvela/data/src/payment/outcome';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { CreatedReservation, ReservationBody } from '@mirvela/data/src/telehealth/booking';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useRef } from 'react';
import {
  type Answer,
  checkOrder,
  checkOrders,
  getBlockingError,
  sendOnce,
  stopTracking,
} from './checkOrders';
import { type Payer, usePayer } from './payer';
import { getNextStep, mayStillBePaid } from './rules';
import { showSuccessToast, useRegisterPaymentPage } from './showOrderResult';
import { findSentOrder } from './storedPayments';

type Booked = ApiResponse<CreatedReservation>;

/** She has been told all there is to tell: an error without words shows none. */
const told = () => new Error();

/** The visit that she is booking again while its payment may still arrive. It can be paid for only once. */
async function findUnderWay(answers: Answer[], visitType: string) {
  for (const { order } of answers.filter((item) => mayStillBePaid(item, FetchApi.getServerTime()))) {
    const isSame = String(await fetchVisitTypeId(order.id)) === visitType;
    // The clinic refuses an invoice when the time to pay is over, and also when the visit is paid. A wallet's payment may
    // reach the record a moment later; a bank's has had her whole way back for that.
    if (isSame && !(order.hasBank && (await isUnpayable(order.id)))) return order.id;
  }
  return undefined;
}

/** Books once: a visit that is free needs no payment, and would be hers twice. */
async function bookOnce(payer: Payer, order: SentOrder, post: () => Promise<Booked>) {
  // What she has just paid for may be the very same visit.
  const answers = await checkOrders(payer, ({ kind }) => kind !== 'basket');
  const next = getNextStep(answers, FetchApi.getServerTime());
  if (next === 'stop') throw told();
  if (next === 'fail') throw getBlockingError(answers) ?? told();
  const earlier = await findSentOrder(payer.account, order);
  const underWay = await findUnderWay(answers, order.id);
  if (underWay) return { data: { code: underWay }, status: 200, statusText: '', headers: {} };
  try {
    const reply = await sendOnce(payer, order, post);
    await stopTracking(payer, order);
    return reply;
  } catch (failure) {
    if (isRejectedRequest(failure)) await stopTracking(payer, order, earlier);
    else if ((await checkOrder(payer, order)).outcome === 'paid') throw told();
    throw failure;
  }
}

/** What the hooks that book need to do so once. The doctor's name, where it is known, is as lists of visits have it. */
export function useBooking(doctor?: string) {
  const payer = usePayer();
  const isInFront = useIsScreenFocused();
  const wanted = useRef<string>(undefined);
  // Left open after a lost answer, the page would book the same visit again.
  useRegisterPaymentPage(({ kind, id }) => kind === 'booking' && id === wanted.current);
  return {
    async send(body: ReservationBody, post: () => Promise<Booked>) {
      if (!payer) return post();
      const id = String(body.doctorVisitType);
      wanted.current = id;
      const reply = await bookOnce(
        payer,
        { kind: 'booking', id, at: FetchApi.getServerTime(), doctor },
        post,
      );
      wanted.current = undefined;
      return reply;
    },
    /** Tells her of a free visit when she has left the page before the answer came. */
    notifyIfLeft({ data: { code, session } }: Booked) {
      if (session && !isInFront()) showSuccessToast({ kind: 'booking', code });
    },
  };
}

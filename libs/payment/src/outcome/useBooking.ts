import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import { fetchVisitTypeId, isVisitNoLongerPayable, type SentOrder } from '@mirvela/data/src/payment/outcome';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { CreatedReservation, ReservationBody } from '@mirvela/data/src/telehealth/booking';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useRef } from 'react';
import {
  checkOrder,
  checkOrders,
  getBlockingError,
  type OrderResult,
  sendOnce,
  stopTracking,
} from './checkOrders';
import { getNextStep, mayStillBePaid } from './rules';
import { showSuccessToast, useRegisterPaymentPage } from './showOrderResult';
import { findSentOrder } from './storedPayments';
import { type Payer, usePayer } from './usePayer';

type BookingResponse = ApiResponse<CreatedReservation>;

/** Stops a booking whose result the user has already seen. An error without a message shows no toast. */
const createSilentError = () => new Error();

/**
 * Finds an earlier booking of the same visit type whose payment may still be recorded. The user returns to that visit,
 * because a second one could be charged as well.
 */
async function findVisitWithOpenPayment(results: OrderResult[], visitTypeId: string) {
  for (const { order } of results.filter((result) => mayStillBePaid(result, FetchApi.getServerTime()))) {
    const isSameVisitType = String(await fetchVisitTypeId(order.id)) === visitTypeId;
    // The clinic returns no invoice for a visit that is paid, or whose time to pay is over. After a wallet payment, the
    // visit may be paid although its record doesn't say so yet: return to it. A bank payment would be in the record by
    // now, so the time to pay is over: book a new visit.
    if (isSameVisitType && !(order.hasBank && (await isVisitNoLongerPayable(order.id)))) return order.id;
  }
  return undefined;
}

/**
 * Sends a booking unless the same visit is already booked. A free visit needs no payment, so it would be booked twice.
 */
async function bookOnce(payer: Payer, order: SentOrder, postBooking: () => Promise<BookingResponse>) {
  // An earlier booking or payment may be for the same visit.
  const results = await checkOrders(payer, ({ kind }) => kind !== 'basket');
  const nextStep = getNextStep(results, FetchApi.getServerTime());
  if (nextStep === 'stop') throw createSilentError();
  if (nextStep === 'fail') throw getBlockingError(results) ?? createSilentError();
  const earlierOrder = await findSentOrder(payer.accountId, order);
  const openVisitCode = await findVisitWithOpenPayment(results, order.id);
  if (openVisitCode) return { data: { code: openVisitCode }, status: 200, statusText: '', headers: {} };
  try {
    const response = await sendOnce(payer, order, postBooking);
    await stopTracking(payer, order);
    return response;
  } catch (error) {
    if (isRejectedRequest(error)) await stopTracking(payer, order, earlierOrder);
    else if ((await checkOrder(payer, order)).outcome === 'paid') throw createSilentError();
    throw error;
  }
}

/**
 * Books visits without booking the same one twice. `doctorName` is the full name as in the list of visits. It helps to
 * find the booked visit there if the response gets lost.
 */
export function useBooking(doctorName?: string) {
  const payer = usePayer();
  const isScreenFocused = useIsScreenFocused();
  const bookedVisitTypeId = useRef<string>(undefined);
  // If the visit is booked but the response gets lost, the result replaces this page, so that the user can't book
  // again.
  useRegisterPaymentPage(({ kind, id }) => kind === 'booking' && id === bookedVisitTypeId.current);
  return {
    async sendBooking(body: ReservationBody, postBooking: () => Promise<BookingResponse>) {
      if (!payer) return postBooking();
      const visitTypeId = String(body.doctorVisitType);
      bookedVisitTypeId.current = visitTypeId;
      const response = await bookOnce(
        payer,
        { kind: 'booking', id: visitTypeId, at: FetchApi.getServerTime(), doctor: doctorName },
        postBooking,
      );
      bookedVisitTypeId.current = undefined;
      return response;
    },
    /** Shows a toast if the user has left the page before the response arrived. Only free visits have a `session`. */
    showToastIfNavigatedAway({ data: { code, session } }: BookingResponse) {
      if (session && !isScreenFocused()) showSuccessToast({ kind: 'booking', orderCode: code });
    },
  };
}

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

/**
 * Creates the error to throw when a booking must stop, but the user has already seen the result. It has no message, so
 * no toast appears.
 */
const createSilentError = () => new Error();

/**
 * Finds an earlier booking of the same visit type whose payment may still succeed. The user returns to that visit,
 * because otherwise the user could pay for two visits.
 */
async function findVisitWithOpenPayment(results: OrderResult[], visitTypeId: string) {
  for (const { order } of results.filter((result) => mayStillBePaid(result, FetchApi.getServerTime()))) {
    const isSameVisitType = String(await fetchVisitTypeId(order.id)) === visitTypeId;
    if (!isSameVisitType) continue;
    // A visit is no longer payable if it is paid or has expired. After a bank payment, the visit's record would already
    // say "paid", so the visit has expired. A wallet payment can appear in the record later, so the visit may be paid.
    const hasExpired = order.hasBank && (await isVisitNoLongerPayable(order.id));
    if (!hasExpired) return order.id;
  }
  return undefined;
}

/**
 * Sends a booking unless the same visit is already booked. Without this check, a second request would book a free visit
 * twice, because free visits are confirmed without a payment.
 */
async function bookOnce(payer: Payer, order: SentOrder, sendBookingRequest: () => Promise<BookingResponse>) {
  // An earlier booking or payment may be for the same visit.
  const results = await checkOrders(payer, ({ kind }) => kind !== 'basket');
  const nextStep = getNextStep(results, FetchApi.getServerTime());
  if (nextStep === 'stop') throw createSilentError();
  if (nextStep === 'fail') throw getBlockingError(results) ?? createSilentError();
  const earlierOrder = await findSentOrder(payer.accountId, order);
  const openVisitCode = await findVisitWithOpenPayment(results, order.id);
  if (openVisitCode) return { data: { code: openVisitCode }, status: 200, statusText: '', headers: {} };
  try {
    const response = await sendOnce(payer, order, sendBookingRequest);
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
    async sendBooking(body: ReservationBody, sendBookingRequest: () => Promise<BookingResponse>) {
      if (!payer) return sendBookingRequest();
      const visitTypeId = String(body.doctorVisitType);
      bookedVisitTypeId.current = visitTypeId;
      const response = await bookOnce(
        payer,
        { kind: 'booking', id: visitTypeId, at: FetchApi.getServerTime(), doctor: doctorName },
        sendBookingRequest,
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

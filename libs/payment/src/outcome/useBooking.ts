import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import {
  fetchVisitTypeId,
  isVisitNoLongerPayable,
  type SubmittedOrder,
} from '@mirvela/data/src/payment/outcome';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { CreatedReservation, ReservationBody } from '@mirvela/data/src/telehealth/booking';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useRef } from 'react';
import {
  checkOrder,
  checkOrders,
  forgetSubmittedOrder,
  getBlockingError,
  type OrderResult,
  saveOrderAndSend,
} from './checkOrders';
import { decideOnNewPayment, mayPaymentStillSucceed } from './rules';
import { showSuccessToast, useRegisterOrdersOfPage } from './showOrderResult';
import { findSubmittedOrder } from './storedPayments';
import { type Payer, usePayer } from './usePayer';

type BookingResponse = ApiResponse<CreatedReservation>;

/**
 * Creates an error that stops a booking without a toast, because the user has already seen the result. Errors without a
 * message show no toast.
 */
const createSilentError = () => new Error();

/**
 * Finds an earlier booking of the same visit type whose payment may still succeed. The user returns to that visit,
 * because otherwise the user could pay for two visits.
 */
async function findVisitWithUnknownPaymentResult(results: OrderResult[], visitTypeId: string) {
  for (const { order } of results.filter((result) =>
    mayPaymentStillSucceed(result, FetchApi.getServerTime()),
  )) {
    const isSameVisitType = String(await fetchVisitTypeId(order.id)) === visitTypeId;
    if (!isSameVisitType) continue;
    // A visit that is no longer payable is either paid or expired. A bank payment would already have been reported, so
    // the visit must have expired. A wallet payment can be reported later, so the visit may be paid.
    const hasExpired = order.hasBank && (await isVisitNoLongerPayable(order.id));
    if (!hasExpired) return order.id;
  }
  return undefined;
}

/**
 * Sends a booking unless the same visit is already booked. Without this check, a second request would book a free visit
 * twice, because free visits are confirmed without a payment.
 */
async function bookUnlessAlreadyBooked(
  payer: Payer,
  order: SubmittedOrder,
  sendBookingRequest: () => Promise<BookingResponse>,
) {
  // An earlier booking or payment may be for the same visit.
  const results = await checkOrders(payer, ({ kind }) => kind !== 'basket');
  const decision = decideOnNewPayment(results, FetchApi.getServerTime());
  if (decision === 'stopSilently') throw createSilentError();
  if (decision === 'showError') throw getBlockingError(results) ?? createSilentError();
  const earlierOrder = await findSubmittedOrder(payer.accountId, order);
  const openVisitCode = await findVisitWithUnknownPaymentResult(results, order.id);
  if (openVisitCode) return { data: { code: openVisitCode }, status: 200, statusText: '', headers: {} };
  try {
    const response = await saveOrderAndSend(payer, order, sendBookingRequest);
    await forgetSubmittedOrder(payer, order);
    return response;
  } catch (error) {
    if (isRejectedRequest(error)) await forgetSubmittedOrder(payer, order, earlierOrder);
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
  useRegisterOrdersOfPage(({ kind, id }) => kind === 'booking' && id === bookedVisitTypeId.current);
  return {
    async sendBooking(body: ReservationBody, sendBookingRequest: () => Promise<BookingResponse>) {
      if (!payer) return sendBookingRequest();
      const visitTypeId = String(body.doctorVisitType);
      bookedVisitTypeId.current = visitTypeId;
      const response = await bookUnlessAlreadyBooked(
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

import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import {
  fetchVisitTypeId,
  isVisitNoLongerPayable,
  type SubmittedOrder,
} from '@mirvela/data/src/payment/outcome';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import type { CreatedReservation, ReservationRequest } from '@mirvela/data/src/telehealth/booking';
import { useIsScreenFocused } from '@mirvela/navigation';
import { useRef } from 'react';
import {
  checkIfOrderIsPaid,
  checkIfOrdersArePaid,
  getBlockingError,
  type OrderResult,
  replaceOrRemoveSubmittedOrder,
  saveOrderAndSendRequest,
} from './checkOrders';
import { decideOnNewPayment, mayPaymentStillSucceed } from './rules';
import { showSuccessToast, useReplacePageWithOrderResult } from './showOrderResult';
import { findSubmittedOrder } from './storedPayments';
import { type SignedInAccount, useSignedInAccount } from './useSignedInAccount';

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
    // A visit that is no longer payable is either paid or expired. If the user had paid at a bank, the app would
    // already know it, so the visit has expired. A payment from a wallet may become known later.
    const wasSentToBank = order.hasBank;
    const hasExpired = wasSentToBank && (await isVisitNoLongerPayable(order.id));
    if (!hasExpired) return order.id;
  }
  return undefined;
}

/**
 * Sends a booking unless the same visit is already booked. Without this check, a second request would book a free visit
 * twice, because free visits are confirmed without a payment.
 */
async function bookUnlessAlreadyBooked(
  account: SignedInAccount,
  order: SubmittedOrder,
  postBooking: () => Promise<BookingResponse>,
) {
  // An earlier booking or payment may be for the same visit.
  const results = await checkIfOrdersArePaid(account, ({ kind }) => kind !== 'basket');
  const decision = decideOnNewPayment(results, FetchApi.getServerTime());
  if (decision === 'stopWithoutMessage') throw createSilentError();
  if (decision === 'showError') throw getBlockingError(results) ?? createSilentError();
  const earlierOrder = await findSubmittedOrder(account.accountId, order);
  const openVisitCode = await findVisitWithUnknownPaymentResult(results, order.id);
  if (openVisitCode) return { data: { code: openVisitCode }, status: 200, statusText: '', headers: {} };
  try {
    const response = await saveOrderAndSendRequest(account, order, postBooking);
    await replaceOrRemoveSubmittedOrder(account, order);
    return response;
  } catch (error) {
    if (isRejectedRequest(error)) await replaceOrRemoveSubmittedOrder(account, order, earlierOrder);
    else if ((await checkIfOrderIsPaid(account, order)).outcome === 'paid') throw createSilentError();
    throw error;
  }
}

/**
 * Books visits without booking the same one twice. `doctorName` is the full name as in the list of visits. It helps to
 * find the booked visit there if the response gets lost.
 */
export function useBooking(doctorName?: string) {
  const account = useSignedInAccount();
  const isScreenFocused = useIsScreenFocused();
  const visitTypeIdBeingBooked = useRef<string>(undefined);
  // If the response gets lost, a later check can find the booked visit. The visit then replaces this page, so that the
  // user can't book it again.
  useReplacePageWithOrderResult(
    ({ kind, id }) => kind === 'booking' && id === visitTypeIdBeingBooked.current,
  );
  return {
    async sendBooking(body: ReservationRequest, postBooking: () => Promise<BookingResponse>) {
      if (!account) return postBooking();
      const visitTypeId = String(body.doctorVisitType);
      visitTypeIdBeingBooked.current = visitTypeId;
      const response = await bookUnlessAlreadyBooked(
        account,
        { kind: 'booking', id: visitTypeId, at: FetchApi.getServerTime(), doctor: doctorName },
        postBooking,
      );
      visitTypeIdBeingBooked.current = undefined;
      return response;
    },
    /** Shows a toast if the user has left the page before the response arrived. Only free visits have a `session`. */
    showToastIfNavigatedAway({ data: { code, session } }: BookingResponse) {
      if (session && !isScreenFocused()) showSuccessToast({ kind: 'booking', orderCode: code });
    },
  };
}

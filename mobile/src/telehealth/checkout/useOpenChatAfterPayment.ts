import type { useTelehealthReservationDetail } from '@mirvela/data/src/telehealth/checkout';
import { finishPaidOrder } from '@mirvela/payment/src/outcome/checkOrders';
import { useSignedInAccount } from '@mirvela/payment/src/outcome/useSignedInAccount';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** The analytics event for opening the checkout is logged only once after each start of the app. */
let hasLoggedPageView = false;

/**
 * Opens the chat once the visit is paid. The payment may have been made elsewhere, for example on a bank's page, so the
 * visit is refetched whenever the screen gets focus.
 */
export function useOpenChatAfterPayment(visitQuery: ReturnType<typeof useTelehealthReservationDetail>) {
  const account = useSignedInAccount();
  const isFocused = useIsFocused();
  const { code: reservationId, paymentSuccessDate } = visitQuery.data ?? {};
  const isPaid = Boolean(paymentSuccessDate);

  const handleFocus = useEffectEvent(() => {
    if (!hasLoggedPageView) Analytics.logEvent(AnalyticsEvents.TelehealthCheckOutPageVisit);
    hasLoggedPageView = true;
    // If a request is already running, wait for it instead of starting another one.
    visitQuery.refetch({ cancelRefetch: false });
  });
  useEffect(() => {
    if (isFocused) handleFocus();
  }, [isFocused]);

  useEffect(() => {
    if (isFocused && isPaid && reservationId && account)
      finishPaidOrder(account, { kind: 'visit', id: reservationId }, reservationId);
  }, [isFocused, isPaid, reservationId, account]);
  return isPaid;
}

import type { useTelehealthReservationDetail } from '@mirvela/data/src/telehealth/checkout';
import { markAsPaid } from '@mirvela/payment/src/outcome/checkOrders';
import { usePayer } from '@mirvela/payment/src/outcome/usePayer';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

let isVisited = false;

/** Brings her on to the chat once the visit is paid, wherever that was done, and refetches that at each return. */
export function usePaidVisit(reservation: ReturnType<typeof useTelehealthReservationDetail>) {
  const payer = usePayer();
  const isFocused = useIsFocused();
  const { code, paymentSuccessDate } = reservation.data ?? {};
  const isPaid = Boolean(paymentSuccessDate);

  const arrive = useEffectEvent(() => {
    if (!isVisited) Analytics.logEvent(AnalyticsEvents.TelehealthCheckOutPageVisit);
    isVisited = true;
    // One that is on its way will do.
    reservation.refetch({ cancelRefetch: false });
  });
  useEffect(() => {
    if (isFocused) arrive();
  }, [isFocused]);

  useEffect(() => {
    if (isFocused && isPaid && code && payer) markAsPaid(payer, { kind: 'visit', id: code }, code);
  }, [isFocused, isPaid, code, payer]);
  return isPaid;
}

import type { useTelehealthReservationDetail } from '@mirvela/data/src/telehealth/checkout';
import { PAGES, useReplace } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

let isVisited = false;

/** Brings her on to the chat once the visit is paid, wherever that was done, and refetches that at each return. */
export function usePaidVisit(reservation: ReturnType<typeof useTelehealthReservationDetail>) {
  const replace = useReplace();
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

  const goOn = useEffectEvent((reservationId: string) => {
    Analytics.logEvent(AnalyticsEvents.TeleHealthSuccessfulReservation, { reservationCode: reservationId });
    replace(PAGES.CHAT.COMPONENT, { reservationId });
  });
  useEffect(() => {
    if (isFocused && isPaid && code) goOn(code);
  }, [isFocused, isPaid, code]);
  return isPaid;
}

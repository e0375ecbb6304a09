import type { useTelehealthReservationDetail } from '@mirvela/data/src/telehealth/checkout';
import { PAGES, useReplace } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';

let isVisited = false;

/** Brings her on to the chat once the visit is paid, wherever that was done, and reads that anew at each return. */
export function usePaidVisit(reservation: ReturnType<typeof useTelehealthReservationDetail>) {
  const replace = useReplace();
  const { code, paymentSuccessDate } = reservation.data ?? {};
  const isPaid = Boolean(paymentSuccessDate);

  const arrive = useEffectEvent(() => {
    if (!isVisited) Analytics.logEvent(AnalyticsEvents.TelehealthCheckOutPageVisit);
    isVisited = true;
    // One that is on its way will do.
    reservation.refetch({ cancelRefetch: false });
  });
  useFocusEffect(useCallback(() => arrive(), []));

  const goOn = useEffectEvent(() => {
    if (!isPaid || !code) return;
    Analytics.logEvent(AnalyticsEvents.TeleHealthSuccessfulReservation, { reservationCode: code });
    replace(PAGES.CHAT.COMPONENT, { reservationId: code });
  });
  useFocusEffect(useCallback(() => goOn(), [isPaid, code]));
  return isPaid;
}

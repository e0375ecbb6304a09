import { foregroundState } from '@mirvela/core';
import { useSyncExternalStore } from 'react';
import { Date } from './date';
import { DateFormat } from './formats';

export const toIsoDate = (date: Date) => date.toFormat(DateFormat.Standard, true);

function subscribe(onChange: () => void) {
  let midnightTimer: ReturnType<typeof setTimeout>;
  const scheduleMidnightUpdate = () => {
    const msUntilMidnight = Date().endOf('day').diff(Date()) + 1;
    midnightTimer = setTimeout(() => {
      onChange();
      scheduleMidnightUpdate();
    }, msUntilMidnight);
  };
  scheduleMidnightUpdate();
  // Timers pause while the app is in the background, so check the date again when the app becomes active.
  const unsubscribe = foregroundState.subscribe(onChange);
  return () => {
    clearTimeout(midnightTimer);
    unsubscribe();
  };
}

/** Returns today's date as "YYYY-MM-DD". Re-renders the component at midnight. */
export const useToday = () => useSyncExternalStore(subscribe, () => toIsoDate(Date()));

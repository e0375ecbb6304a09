import { appState } from '@mirvela/core';
import { useSyncExternalStore } from 'react';
import { Date } from './date';
import { DateFormat } from './formats';

export const toIsoDate = (date: Date) => date.toFormat(DateFormat.Standard, true);

function subscribe(changed: () => void) {
  let midnight: ReturnType<typeof setTimeout>;
  const wait = () => {
    const left = Date().endOf('day').diff(Date()) + 1;
    midnight = setTimeout(() => {
      changed();
      wait();
    }, left);
  };
  wait();
  // Clocks stand still while the app sleeps.
  const unsubscribe = appState.subscribe(changed);
  return () => {
    clearTimeout(midnight);
    unsubscribe();
  };
}

/** Today's date, also when the month is still open after midnight. */
export const useToday = () => useSyncExternalStore(subscribe, () => toIsoDate(Date()));

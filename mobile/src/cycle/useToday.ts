import { appState } from '@mirvela/core';
import { extendOverdueCycle, useHomeQuery } from '@mirvela/data';
import { Date, DateFormat } from '@mirvela/date';
import { useSyncExternalStore } from 'react';

/** Today's key in the home payload. An app left open overnight learns the new day when she comes back to it. */
export const useToday = () =>
  useSyncExternalStore(appState.subscribe, () => Date().toFormat(DateFormat.API, true));

/** Her home page as of today, also while the answer of yesterday is all there is. */
export function useHomepage() {
  const today = useToday();
  const { data } = useHomeQuery();
  const homepage = data && extendOverdueCycle(data, today).homepage;
  return { today, homepage };
}

import { isWebAddress } from './addresses';

/**
 * Takes this tab to another site, a bank's for one. Calls back when the page is in sight again as it was left: Back may
 * bring it out of the browser's memory, an installed app keeps it beneath the other site, and the way there may be
 * broken off. Answers false when the address is refused.
 */
export async function leaveFor(address: string, onReturn: () => void): Promise<boolean> {
  if (!isWebAddress(address)) return false;
  const waiting = new AbortController();
  const { signal } = waiting;
  const back = () => {
    waiting.abort();
    onReturn();
  };
  window.addEventListener('pageshow', ({ persisted }) => persisted && back(), { signal });
  document.addEventListener('visibilitychange', () => document.visibilityState === 'visible' && back(), {
    signal,
  });
  // Not every browser tells of it.
  const { navigation } = window as { navigation?: EventTarget };
  navigation?.addEventListener('navigateerror', back, { signal });
  window.location.assign(address.trim());
  return true;
}

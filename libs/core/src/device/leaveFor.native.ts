import { isWebAddress } from './addresses';
import { appState } from './appState';
import { openAddress } from './openAddress';

/**
 * Opens another site, a bank's for one, outside the app. Calls back when she is in the app again. Answers false when
 * the address is refused or nothing can open it.
 */
export async function leaveFor(address: string, onReturn: () => void): Promise<boolean> {
  if (!isWebAddress(address)) return false;
  const stop = appState.subscribe((active) => {
    if (!active) return;
    stop();
    onReturn();
  });
  const opened = await openAddress(address);
  if (!opened) stop();
  return opened;
}

/** What has been opened lies outside the app, and takes nothing from it. */
export const stayHere = () => undefined;

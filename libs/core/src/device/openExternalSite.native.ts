import { appState } from './appState';
import { openUrl } from './openUrl';
import { isWebUrl } from './urls';

/**
 * Opens another site, a bank's for one, outside the app. Calls back when she is in the app again. Answers false when
 * the address is refused or nothing can open it.
 */
export async function openExternalSite(address: string, onReturn: () => void): Promise<boolean> {
  if (!isWebUrl(address)) return false;
  const stop = appState.subscribe((active) => {
    if (!active) return;
    stop();
    onReturn();
  });
  const opened = await openUrl(address);
  if (!opened) stop();
  return opened;
}

/** What has been opened lies outside the app, and takes nothing from it. */
export const cancelPendingSite = () => undefined;

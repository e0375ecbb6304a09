import { foregroundState } from './foregroundState';
import { openUrl } from './openUrl';
import { isWebUrl } from './urls';

/**
 * Opens a website outside the app, for example a bank's payment page. Calls `onReturn` when the user is back in the
 * app. Returns false if the URL isn't allowed or no app can open it.
 */
export async function openExternalSite(url: string, onReturn: () => void): Promise<boolean> {
  if (!isWebUrl(url)) return false;
  const unsubscribe = foregroundState.subscribe((isActive) => {
    if (!isActive) return;
    unsubscribe();
    onReturn();
  });
  const isOpened = await openUrl(url);
  if (!isOpened) unsubscribe();
  return isOpened;
}

/** Does nothing on phones: the site opens in another app, so there is nothing to cancel. */
export const cancelOpeningExternalSite = () => undefined;

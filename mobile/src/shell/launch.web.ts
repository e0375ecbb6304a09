import { patchBrowserHistory } from '@mirvela/navigation';
import { extractLaunchToken } from './launchToken';

patchBrowserHistory();
const { pathname, search, hash } = window.location;
let { url, token } = extractLaunchToken(pathname + search + hash);
// The one-time token leaves the address before anything else reads it: history, crash reports, screen views.
if (url !== pathname + search + hash) window.history.replaceState(window.history.state, '', url);

/** The token with which a link signs its user in, once. */
export async function takeLaunchToken(): Promise<string | undefined> {
  const taken = token;
  token = undefined;
  return taken;
}

/** The path that is to be opened. */
export const takeLaunchPath = async (): Promise<string | undefined> =>
  window.location.pathname + window.location.search;

/** A page goes with its scripts. */
export const clearLaunchLink = () => {};

/** What stands in the address bar while a failed start is shown. */
export const getAddressBarPath = () =>
  window.location.pathname + window.location.search + window.location.hash;

/** Starts the app once more, at the same address. */
export const restartApp = () => window.location.reload();

/** A link that is opened later loads the page anew. */
export const subscribeToLinks = () => () => {};

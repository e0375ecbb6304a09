import { trackEntries } from '@mirvela/navigation';
import { splitToken } from './launchToken';

trackEntries();
const { pathname, search, hash } = window.location;
let { address, token } = splitToken(pathname + search + hash);
// The one-time token leaves the address before anything else reads it: history, crash reports, screen views.
if (address !== pathname + search + hash) window.history.replaceState(window.history.state, '', address);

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
export const forgetLaunch = () => {};

/** What stands in the address bar while a failed start is shown. */
export const shownAddress = () => window.location.pathname + window.location.search + window.location.hash;

/** Starts the app once more, at the same address. */
export const startAgain = () => window.location.reload();

/** A link that is opened later loads the page anew. */
export const subscribeToLinks = () => () => {};

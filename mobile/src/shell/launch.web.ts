import { patchBrowserHistory } from '@mirvela/navigation';
import { extractSignInToken } from './extractSignInToken';

patchBrowserHistory();
const { pathname, search, hash } = window.location;
let { url, token } = extractSignInToken(pathname + search + hash);
// Remove the one-time sign-in token from the URL first, so that it reaches no browser history, crash report or
// analytics.
if (url !== pathname + search + hash) window.history.replaceState(window.history.state, '', url);

/** Returns the one-time sign-in token of the link that opened the app. Later calls return `undefined`. */
export async function consumeSignInToken(): Promise<string | undefined> {
  const launchToken = token;
  token = undefined;
  return launchToken;
}

/** Returns the path and query of the current URL. Unlike the native version, later calls return a path, too. */
export const getLaunchPath = async (): Promise<string | undefined> =>
  window.location.pathname + window.location.search;

/** Does nothing: a new link reloads the page, which also resets this module's state. */
export const clearLaunchLink = () => {};

/**
 * Returns the current URL without its origin. The startup error screen keeps this URL, so that a restart opens it
 * again.
 */
export const getAddressBarPath = () =>
  window.location.pathname + window.location.search + window.location.hash;

export const restartApp = () => window.location.reload();

/** Does nothing: in browsers, opening a link reloads the page. */
export const subscribeToLinks = () => () => {};

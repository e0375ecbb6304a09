export const TOKEN_KEY = 'mirToken';

// The one-time token leaves the address before anything else reads it: history, crash reports, screen views.
const query = new URLSearchParams(window.location.search);
let tokens = query.getAll(TOKEN_KEY);
if (tokens.length) {
  query.delete(TOKEN_KEY);
  const { pathname, hash } = window.location;
  window.history.replaceState(window.history.state, '', `${pathname}${query.size ? `?${query}` : ''}${hash}`);
}

/** The token with which a link signs its user in, once. Two are none. */
export async function takeLaunchToken(): Promise<string | undefined> {
  const [token, second] = tokens;
  tokens = [];
  return second === undefined ? token : undefined;
}

/** The path with which the app was opened. */
export const getLaunchPath = async (): Promise<string | undefined> =>
  window.location.pathname + window.location.search;

/** On the web the navigator reads the address by itself. */
export const getLaunchAddress = async (): Promise<string | undefined> => undefined;

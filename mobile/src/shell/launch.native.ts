import { LINKING } from '@mirvela/navigation';
import { Linking } from 'react-native';

const TOKEN_KEY = 'mirToken';

type Launch = { address?: string; tokens: string[] };

/** The one-time token is taken out of the address before anything else reads it. */
function read(address: string | null): Launch {
  if (!address) return { tokens: [] };
  const [page = '', text = ''] = address.split(/\?(.*)/s);
  const query = new URLSearchParams(text);
  const tokens = query.getAll(TOKEN_KEY);
  query.delete(TOKEN_KEY);
  const rest = String(query);
  return { address: tokens.length ? `${page}${rest && `?${rest}`}` : address, tokens };
}

let launch: Promise<Launch> | undefined;
function getLaunch() {
  launch ??= Linking.getInitialURL().then(read, () => read(null));
  return launch;
}

/** The token with which a link signs its user in, once. Two are none. */
export async function takeLaunchToken(): Promise<string | undefined> {
  const opened = await getLaunch();
  const [token, second] = opened.tokens;
  opened.tokens = [];
  return second === undefined ? token : undefined;
}

export const getLaunchAddress = async () => (await getLaunch()).address;

/** The path with which the app was opened. */
export async function getLaunchPath(): Promise<string | undefined> {
  const address = await getLaunchAddress();
  const prefix = LINKING.prefixes.find((item) => address?.startsWith(item));
  return prefix && `/${address?.slice(prefix.length).replace(/^\//, '')}`;
}

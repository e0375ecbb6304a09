import { decodeSafely } from './convertPathToComponent';

/** What stands behind "?" in an address, key by key. */
export type QueryParams = Record<string, string>;

export type ScreenQuery = {
  query: QueryParams;
  /** Puts another query into the screen's address, also while another screen is on top. */
  replaceQuery: (query: QueryParams) => void;
};

/** Reads the query of a path. Of two values under one key the later one stays. */
export function parseQuery(path = ''): QueryParams {
  const pairs = (path.split('?')[1] ?? '').split('&').filter(Boolean);
  return Object.fromEntries(
    pairs.map((pair) => {
      const [key = '', value = ''] = pair.split(/=(.*)/s);
      return [decodeSafely(key), decodeSafely(value)];
    }),
  );
}

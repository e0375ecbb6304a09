import { decodeSafely } from './convertPathToComponent';

/** The query of a URL as an object: "?sort=price" is `{ sort: 'price' }`. */
export type QueryParams = Record<string, string>;

export type ScreenQuery = {
  query: QueryParams;
  /** Replaces the query in this screen's URL. Also works while another screen is on top. */
  replaceQuery: (query: QueryParams) => void;
  /**
   * Reads the query from the browser's URL. Another router may have changed it without re-rendering the component.
   * Undefined in screens of React Navigation, which re-render after each change.
   */
  readLatestQuery?: () => QueryParams;
};

/** Parses the query of a path. If a key occurs twice, the last value wins. */
export function parseQuery(path = ''): QueryParams {
  const pairs = (path.split('?')[1] ?? '').split('&').filter(Boolean);
  return Object.fromEntries(
    pairs.map((pair) => {
      const [key = '', value = ''] = pair.split(/=(.*)/s);
      return [decodeSafely(key), decodeSafely(value)];
    }),
  );
}

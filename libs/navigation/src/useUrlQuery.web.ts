import { useEffect, useState } from 'react';
import { parseQuery, type QueryParams, type ScreenQuery } from './parseQuery';

const readQuery = () => (typeof window === 'undefined' ? {} : parseQuery(window.location.search));

/** Reads and replaces the query of the browser's URL, for programs that don't use React Navigation. */
export function useUrlQuery(): ScreenQuery {
  const [query, setQuery] = useState(readQuery);
  useEffect(() => {
    const updateQuery = () => setQuery(readQuery());
    window.addEventListener('popstate', updateQuery);
    return () => window.removeEventListener('popstate', updateQuery);
  }, []);
  return {
    query,
    replaceQuery(newQuery: QueryParams) {
      const url = new URL(window.location.href);
      // `parseQuery` doesn't convert "+" back to a space.
      url.search = new URLSearchParams(newQuery).toString().replaceAll('+', '%20');
      window.history.replaceState(window.history.state, '', url);
      setQuery(newQuery);
    },
  };
}

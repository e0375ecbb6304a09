import { useMemo, useSyncExternalStore } from 'react';
import { parseQuery, type QueryParams, type ScreenQuery } from './parseQuery';

const urlListeners = new Set<() => void>();

/**
 * `popstate` only reports Back and Forward. `currententrychange` also reports navigations by other routers, but older
 * browsers don't have it.
 */
function subscribeToUrl(onChange: () => void) {
  const navigation = window.navigation as Navigation | undefined;
  urlListeners.add(onChange);
  window.addEventListener('popstate', onChange);
  navigation?.addEventListener('currententrychange', onChange);
  return () => {
    urlListeners.delete(onChange);
    window.removeEventListener('popstate', onChange);
    navigation?.removeEventListener('currententrychange', onChange);
  };
}

const readLatestQuery = () => parseQuery(window.location.search);

function replaceQuery(newQuery: QueryParams) {
  const url = new URL(window.location.href);
  // `parseQuery` doesn't convert "+" back to a space.
  url.search = new URLSearchParams(newQuery).toString().replaceAll('+', '%20');
  window.history.replaceState(window.history.state, '', url);
  for (const onChange of urlListeners) onChange();
}

/**
 * Reads and replaces the query of the browser's URL, for programs that don't use React Navigation. If `isEnabled` is
 * false, the query is empty and its changes don't re-render the component.
 */
export function useUrlQuery(isEnabled: boolean): ScreenQuery {
  const search = useSyncExternalStore(
    subscribeToUrl,
    () => (isEnabled ? window.location.search : ''),
    () => '',
  );
  return { query: useMemo(() => parseQuery(search), [search]), replaceQuery, readLatestQuery };
}

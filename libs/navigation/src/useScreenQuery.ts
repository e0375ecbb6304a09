import {
  getPathFromState,
  LinkingContext,
  NavigationContext,
  NavigationRouteContext,
  useStateForPath,
} from '@react-navigation/native';
import { useContext } from 'react';
import { parseQuery, type ScreenQuery } from './parseQuery';
import { useUrlQuery } from './useUrlQuery';

/**
 * Reads and replaces the query of this screen's URL, also on phones, where the URL is invisible. The query is changed
 * through React Navigation instead of `window.history`: otherwise Back would restore an outdated URL, and a change
 * could overwrite the URL of another screen on top. Without React Navigation, the query of the browser's URL is used.
 */
export function useScreenQuery(): ScreenQuery {
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);
  const linkingContext = useContext(LinkingContext);
  const state = useStateForPath();
  const urlQuery = useUrlQuery(!navigation || !state);
  if (!navigation || !state) return urlQuery;

  // Outside a navigator, reading `options` throws an error.
  const { options } = linkingContext;
  const query = parseQuery((options?.getPathFromState ?? getPathFromState)(state, options?.config));
  return {
    query,
    replaceQuery(newQuery) {
      // All parameters that aren't in the query belong to the path, so keep them.
      const pathParams = Object.entries(route?.params ?? {}).filter(([key]) => !Object.hasOwn(query, key));
      navigation.replaceParams({ ...newQuery, ...Object.fromEntries(pathParams) });
    },
  };
}

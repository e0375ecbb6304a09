import { useNavigation, useRoute, useRoutePath } from '@react-navigation/native';
import { parseQuery, type ScreenQuery } from './parseQuery';

/**
 * Reads and replaces the query of this screen's URL, also on phones, where the URL is invisible. The query is changed
 * through React Navigation instead of `window.history`: otherwise Back would restore an outdated URL, and a change
 * could overwrite the URL of another screen on top.
 */
export function useScreenQuery(): ScreenQuery {
  const navigation = useNavigation();
  const { params = {} } = useRoute();
  const query = parseQuery(useRoutePath());
  return {
    query,
    replaceQuery(newQuery) {
      // All parameters that aren't in the query belong to the path, so keep them.
      const pathParams = Object.entries(params).filter(([key]) => !Object.hasOwn(query, key));
      navigation.replaceParams({ ...newQuery, ...Object.fromEntries(pathParams) });
    },
  };
}

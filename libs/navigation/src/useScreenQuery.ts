import { useNavigation, useRoute, useRoutePath } from '@react-navigation/native';
import { parseQuery, type ScreenQuery } from './parseQuery';

/**
 * The query of the screen's own address, which screens have on phones too, though nobody sees it there. The navigator
 * writes it: the address it keeps for Back and the one in the browser are then always the same, and a screen on top
 * keeps its own.
 */
export function useScreenQuery(): ScreenQuery {
  const navigation = useNavigation();
  const { params = {} } = useRoute();
  const query = parseQuery(useRoutePath());
  return {
    query,
    replaceQuery(next) {
      // The other parameters stand in the path.
      const inPath = Object.entries(params).filter(([key]) => !Object.hasOwn(query, key));
      navigation.replaceParams({ ...next, ...Object.fromEntries(inPath) });
    },
  };
}

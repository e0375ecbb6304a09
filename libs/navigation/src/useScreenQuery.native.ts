import { useRoute } from '@react-navigation/native';
import { queryPairs, type ScreenQuery } from './queryPairs';

/** The query of the link that opened the screen. Phones show no address to write to. */
export const useScreenQuery = (): ScreenQuery => ({
  query: queryPairs(useRoute().path),
  replaceQuery() {},
});

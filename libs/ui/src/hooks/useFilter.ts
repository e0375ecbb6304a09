import type { Filter } from './filterQuery';
import { type FilterOptions, useUrlFilter } from './useUrlFilter';

const FILTER_SETTINGS = {
  parseQuery: (query: Filter) => query,
  initialUrlDelayMs: 0,
  valuesSetOnFilterChange: { offset: '' },
  isPageOffsetInFilter: true,
};
const EMPTY_OBJECT = {};

/**
 * Stores the filters of a list screen in its URL, like `useMobileFilter`. There are three differences: all values stay
 * strings, `filter` contains the page offset, and each change of a filter returns to the list's first page.
 */
export function useFilter(defaults: Filter = EMPTY_OBJECT, options: FilterOptions = EMPTY_OBJECT) {
  const { setFilters: _, ...filterState } = useUrlFilter(defaults, options, FILTER_SETTINGS);
  return { ...filterState, initialized: true };
}

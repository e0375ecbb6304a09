import { useEffect, useState } from 'react';
import { type Filter, filterToQuery, queryToFilter } from './filterQuery';
import { type FilterOptions, useUrlFilter } from './useUrlFilter';

const INITIAL_DELAY_MS = 500;
const FILTER_SETTINGS = {
  parseQuery: queryToFilter,
  initialUrlDelayMs: INITIAL_DELAY_MS,
  valuesSetOnFilterChange: {},
  isPageOffsetInFilter: false,
};
const EMPTY_OBJECT = {};

/**
 * Stores the filters of a list screen in its URL, in browsers as well as on phones. Values from the URL are converted
 * back from text to booleans and lists. `defaults` only apply if the URL has no query.
 */
export function useMobileFilter(defaults: Filter = EMPTY_OBJECT, options: FilterOptions = EMPTY_OBJECT) {
  const filterState = useUrlFilter(defaults, options, FILTER_SETTINGS);
  const [hasNoInitialFilter] = useState(() => !Object.keys(filterToQuery(filterState.filter)).length);
  /** True once the initial filter is in the URL. Stays false if there is no initial filter. */
  const [isInitialFilterInUrl, setInitialFilterInUrl] = useState(false);
  useEffect(() => {
    if (hasNoInitialFilter) return;
    const timer = setTimeout(() => setInitialFilterInUrl(true), INITIAL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [hasNoInitialFilter]);
  return { ...filterState, initialized: isInitialFilterInUrl };
}

import { useEffect, useState } from 'react';
import { type Filter, filterToQuery, queryToFilter } from './filterQuery';
import { type FilterOptions, useUrlFilter } from './useUrlFilter';

/** In milliseconds. */
const INITIAL_DELAY = 500;
const FILTER_MODE = { parseQuery: queryToFilter, initialDelay: INITIAL_DELAY, resetOnChange: {} };
const EMPTY = {};

/** The filters of a list screen, which are also kept in its URL. `defaults` only apply if the URL has no query. */
export function useMobileFilter(defaults: Filter = EMPTY, options: FilterOptions = EMPTY) {
  const filterState = useUrlFilter(defaults, options, FILTER_MODE);
  const [isInitiallyEmpty] = useState(() => !Object.keys(filterToQuery(filterState.filter)).length);
  /** True once the initial filter is in the URL. Stays false if there is no initial filter. */
  const [initialized, setInitialized] = useState(false);
  useEffect(() => {
    if (isInitiallyEmpty) return;
    const timer = setTimeout(() => setInitialized(true), INITIAL_DELAY);
    return () => clearTimeout(timer);
  }, [isInitiallyEmpty]);
  return { ...filterState, initialized };
}

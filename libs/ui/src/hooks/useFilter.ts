import type { Filter } from './filterQuery';
import { type FilterOptions, useUrlFilter } from './useUrlFilter';

const FILTER_MODE = { parseQuery: (query: Filter) => query, initialDelay: 0, resetOnChange: { offset: '' } };
const EMPTY = {};

/** Like `useMobileFilter`, but all values stay strings, and each change of a filter returns to the list's first page. */
export function useFilter(defaults: Filter = EMPTY, options: FilterOptions = EMPTY) {
  const { setFilters: _, ...filterState } = useUrlFilter(defaults, options, FILTER_MODE);
  return { ...filterState, initialized: true };
}

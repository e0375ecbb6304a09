import type { Filter } from './filterQuery';
import { type FilterOptions, useUrlFilter } from './useUrlFilter';

const KIND = { read: (query: Filter) => query, startUp: 0, reset: { offset: '' } };
const NONE = {};

/** As `useMobileFilter`, with texts alone. Every change of a filter leads back to the first page. */
export function useFilter(defaults: Filter = NONE, options: FilterOptions = NONE) {
  const { setFilters: _, ...held } = useUrlFilter(defaults, options, KIND);
  return { ...held, initialized: true };
}

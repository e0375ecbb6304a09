import { useUpdateEffect } from '@mirvela/core';
import { type QueryParams, useScreenQuery } from '@mirvela/navigation';
import isEqual from 'fast-deep-equal';
import { type DependencyList, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type Filter, filterToQuery } from './filterQuery';

export type FilterOptions = {
  pageSize?: number;
  /** How long to wait before a change of one of the `debouncedFilters` is written to the URL, in milliseconds. */
  delay?: number;
  debouncedFilters?: string[];
  /** When one of these values changes, the list returns to its first page. */
  resetPaginationDeps?: DependencyList;
};

type FilterSettings = {
  parseQuery: (query: QueryParams) => Filter;
  /** How long to wait before the initial filter is written to the URL. */
  initialUrlDelayMs: number;
  /**
   * When the user changes any filter, these values are set too, for example to return to the first page. If
   * `onChangeFilter` is called with `defaultFilter`, the values in `defaultFilter` are set instead.
   */
  valuesSetOnFilterChange: Filter;
  /** Whether `filter` also contains the page offset. */
  isPageOffsetInFilter: boolean;
};

type FilterState = {
  filter: Filter;
  /** The values for the URL, which are written there after `urlDelayMs`. They also contain the page offset. */
  filterToWriteToUrl: Filter;
  urlDelayMs: number;
};

const PAGE_OFFSET_PARAMETER = 'offset';

/** Stores the filters of a list in its state and in the screen's URL, so that reloads and shared links restore them. */
export function useUrlFilter(
  defaults: Filter,
  { pageSize = 10, delay: debounceMs = 1000, debouncedFilters = [], resetPaginationDeps = [] }: FilterOptions,
  { parseQuery, initialUrlDelayMs, valuesSetOnFilterChange, isPageOffsetInFilter }: FilterSettings,
) {
  const { query, replaceQuery, readLatestQuery } = useScreenQuery();
  const searchParams = parseQuery(query);
  const [{ filter, filterToWriteToUrl, urlDelayMs }, setFilterState] = useState<FilterState>(() => {
    const initialFilter = Object.keys(query).length ? searchParams : defaults;
    return { filter: initialFilter, filterToWriteToUrl: initialFilter, urlDelayMs: initialUrlDelayMs };
  });

  const lastKnownQuery = useRef(query);
  /** If something else has changed the query, replaces the filters and returns true. */
  function replaceOutdatedFilter(latestQuery = readLatestQuery?.()) {
    if (!latestQuery || isEqual(latestQuery, lastKnownQuery.current)) return false;
    lastKnownQuery.current = latestQuery;
    const newFilter = parseQuery(latestQuery);
    setFilterState({ filter: newFilter, filterToWriteToUrl: newFilter, urlDelayMs: 0 });
    return true;
  }
  const followQuery = useEffectEvent(() => void replaceOutdatedFilter(query));
  // A link may open this list again with a different query, which replaces the filters. This is a layout effect so that
  // the next tap already changes the new filters.
  useLayoutEffect(() => followQuery(), [query]);

  const writeToUrl = useEffectEvent(() => {
    if (replaceOutdatedFilter()) return;
    const nextQuery = filterToQuery(filterToWriteToUrl);
    // Don't remove parameters without a value, such as "?preview", which another router has added.
    if (isEqual(nextQuery, filterToQuery(searchParams))) return;
    lastKnownQuery.current = nextQuery;
    replaceQuery(nextQuery);
  });
  useEffect(() => {
    const timer = setTimeout(() => writeToUrl(), urlDelayMs);
    return () => clearTimeout(timer);
  }, [filterToWriteToUrl, urlDelayMs]);

  function changeFilterState(getChanges: (state: FilterState) => Partial<FilterState>) {
    replaceOutdatedFilter();
    setFilterState((state) => ({ ...state, urlDelayMs: 0, ...getChanges(state) }));
  }
  const changeFilterInUrl = (changes: Filter) =>
    changeFilterState((state) => ({ filterToWriteToUrl: { ...state.filterToWriteToUrl, ...changes } }));
  useUpdateEffect(() => changeFilterInUrl({ [PAGE_OFFSET_PARAMETER]: undefined }), resetPaginationDeps);

  return {
    /** The filters in the current URL, including the page offset. */
    searchParams,
    filter: isPageOffsetInFilter ? filterToWriteToUrl : filter,
    onChangeFilter(
      key: string,
      value: unknown,
      { defaultFilter = valuesSetOnFilterChange }: { defaultFilter?: Filter } = {},
    ) {
      changeFilterState((state) => {
        const nextFilter = { ...state.filterToWriteToUrl, ...defaultFilter, [key]: value };
        return {
          filter: nextFilter,
          filterToWriteToUrl: nextFilter,
          urlDelayMs: debouncedFilters.includes(key) ? debounceMs : 0,
        };
      });
    },
    /** Writes the offset of a page to the URL. The first page is 1. */
    onChangePagination(page: number, key = PAGE_OFFSET_PARAMETER, size = pageSize) {
      changeFilterInUrl({ [key]: String((page - 1) * size) });
    },
    setFilters(nextFilter: Filter) {
      changeFilterState(() => ({ filter: nextFilter, filterToWriteToUrl: nextFilter }));
    },
  };
}

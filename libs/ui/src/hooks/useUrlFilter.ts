import { useUpdateEffect } from '@mirvela/core';
import { type QueryParams, useScreenQuery } from '@mirvela/navigation';
import isEqual from 'fast-deep-equal';
import { type DependencyList, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type Filter, toQuery } from './filterQuery';

export type FilterOptions = {
  pageSize?: number;
  /** How long the address waits for a change of `debouncedFilters`. */
  delay?: number;
  debouncedFilters?: string[];
  /** When one of them changes, the list begins at its first page. */
  resetPaginationDeps?: DependencyList;
};

type Kind = {
  read: (query: QueryParams) => Filter;
  /** How long the starting filter waits for its place in the address. */
  startUp: number;
  /** What every change of a filter resets, unless it says otherwise. */
  reset: Filter;
};

type Held = {
  filter: Filter;
  /** What the address shows, or will after `wait`. Pages stand only there. */
  shown: Filter;
  wait: number;
};

const OFFSET = 'offset';

/** Keeps the filters of a list, and in the address of its screen, where a reload or a shared link finds them. */
export function useUrlFilter(
  defaults: Filter,
  { pageSize = 10, delay = 1000, debouncedFilters = [], resetPaginationDeps = [] }: FilterOptions,
  { read, startUp, reset }: Kind,
) {
  const { query, replaceQuery } = useScreenQuery();
  const searchParams = read(query);
  const [{ filter, shown, wait }, setHeld] = useState<Held>(() => {
    const start = Object.keys(query).length ? searchParams : defaults;
    return { filter: start, shown: start, wait: startUp };
  });

  const written = useRef(query);
  const applyQuery = useEffectEvent(() => {
    if (isEqual(query, written.current)) return;
    written.current = query;
    setHeld({ filter: searchParams, shown: searchParams, wait: 0 });
  });
  // A link may lead to the open list with another query. That one counts, and is known before the next tap.
  useLayoutEffect(() => applyQuery(), [query]);

  const write = useEffectEvent(() => {
    const next = toQuery(shown);
    if (isEqual(next, query)) return;
    written.current = next;
    replaceQuery(next);
  });
  useEffect(() => {
    const writing = setTimeout(() => write(), wait);
    return () => clearTimeout(writing);
  }, [shown, wait]);

  const show = (change: Filter) =>
    setHeld((held) => ({ ...held, shown: { ...held.shown, ...change }, wait: 0 }));
  useUpdateEffect(() => show({ [OFFSET]: undefined }), resetPaginationDeps);

  return {
    /** What the address says. */
    searchParams,
    filter,
    onChangeFilter(key: string, value: unknown, { defaultFilter = reset }: { defaultFilter?: Filter } = {}) {
      setHeld((held) => {
        const next = { ...held.shown, ...defaultFilter, [key]: value };
        return { filter: next, shown: next, wait: debouncedFilters.includes(key) ? delay : 0 };
      });
    },
    /** Leaves `filter` as it is. Pages count from 1. */
    onChangePagination(page: number, key = OFFSET, size = pageSize) {
      show({ [key]: String((page - 1) * size) });
    },
    setFilters(next: Filter) {
      setHeld({ filter: next, shown: next, wait: 0 });
    },
  };
}

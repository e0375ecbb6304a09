import { useEffect, useState } from 'react';
import { type Filter, fromQuery, toQuery } from './filterQuery';
import { type FilterOptions, useUrlFilter } from './useUrlFilter';

const START_UP = 500;
const KIND = { read: fromQuery, startUp: START_UP, reset: {} };
const NONE = {};

/** The filters of a list screen. They start as the address says, else as `defaults`. */
export function useMobileFilter(defaults: Filter = NONE, options: FilterOptions = NONE) {
  const held = useUrlFilter(defaults, options, KIND);
  const [startsEmpty] = useState(() => !Object.keys(toQuery(held.filter)).length);
  /** Whether a starting filter has reached the address. */
  const [initialized, setInitialized] = useState(false);
  useEffect(() => {
    if (startsEmpty) return;
    const starting = setTimeout(() => setInitialized(true), START_UP);
    return () => clearTimeout(starting);
  }, [startsEmpty]);
  return { ...held, initialized };
}

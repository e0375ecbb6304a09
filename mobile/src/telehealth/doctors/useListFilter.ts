import { useMobileFilter } from '@mirvela/ui/src/hooks/useMobileFilter';
import { useMemo } from 'react';

/** Where a campaign sent its link, and a place in the list. Neither narrows it. */
const NO_FILTER = /^(utm_|(limit|offset)$)/;

/** What a list of doctors is filtered and sorted by, kept in the address of its screen. */
export function useListFilter() {
  const { filter: held, setFilters } = useMobileFilter();
  const filter = useMemo(
    () => Object.fromEntries(Object.entries(held).filter(([key]) => !NO_FILTER.test(key))),
    [held],
  );
  return { filter, setFilters };
}

import { isCampaignKey } from '@mirvela/telemetry';
import { useMobileFilter } from '@mirvela/ui/src/hooks/useMobileFilter';
import { useMemo } from 'react';

/** Neither a campaign that led here nor a place in the list narrows it. */
const isFilter = (key: string) => !isCampaignKey(key) && key !== 'limit' && key !== 'offset';

/** What a list of doctors is filtered and sorted by, kept in the address of its screen. */
export function useListFilter() {
  const { filter: held, setFilters } = useMobileFilter();
  const filter = useMemo(
    () => Object.fromEntries(Object.entries(held).filter(([key]) => isFilter(key))),
    [held],
  );
  return { filter, setFilters };
}

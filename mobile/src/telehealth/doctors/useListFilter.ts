import { isCampaignKey } from '@mirvela/telemetry';
import { useMobileFilter } from '@mirvela/ui/src/hooks/useMobileFilter';
import { useMemo } from 'react';

/** The URL can also contain campaign and paging parameters. They must not be used as filters. */
const isFilterKey = (key: string) => !isCampaignKey(key) && key !== 'limit' && key !== 'offset';

/** The selected filters and sort order of a list of doctors. They are kept in the screen's URL. */
export function useListFilter() {
  const { filter: urlFilter, setFilters } = useMobileFilter();
  const filter = useMemo(
    () => Object.fromEntries(Object.entries(urlFilter).filter(([key]) => isFilterKey(key))),
    [urlFilter],
  );
  return { filter, setFilters };
}

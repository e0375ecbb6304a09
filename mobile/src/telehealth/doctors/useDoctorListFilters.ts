import { isCampaignParameter } from '@mirvela/telemetry';
import { useMobileFilter as useUrlFilters } from '@mirvela/ui/src/hooks/useMobileFilter';
import { useMemo } from 'react';

/** The URL can also contain campaign and paging parameters. They must not be used as filters. */
const isFilterKey = (key: string) => !isCampaignParameter(key) && key !== 'limit' && key !== 'offset';

/** The selected filters and sort order of a list of doctors. They are kept in the screen's URL. */
export function useDoctorListFilters() {
  const { filter: urlFilter, setFilters } = useUrlFilters();
  const filter = useMemo(
    () => Object.fromEntries(Object.entries(urlFilter).filter(([key]) => isFilterKey(key))),
    [urlFilter],
  );
  return { filter, setFilters };
}

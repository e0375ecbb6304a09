import { useMetadataQuery, useProfileQuery } from '@mirvela/data/src/account/profile';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';

/** What must be there before the first screen opens. */
export function useStartupData(enabled: boolean, silent = false) {
  const queries = [
    useHomeQuery(enabled, silent),
    useProfileQuery(enabled, silent),
    useMetadataQuery(enabled, silent),
  ];
  return { queries, isLoaded: enabled && queries.every(({ isSuccess }) => isSuccess) };
}

import { useMetadataQuery, useProfileQuery } from '@mirvela/data/src/account/profile';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';

/** Loads the data without which the first screen can't open. `silent` suppresses error messages. */
export function useStartupData(enabled: boolean, silent = false) {
  const queries = [
    useHomeQuery(enabled, silent),
    useProfileQuery(enabled, silent),
    useMetadataQuery(enabled, silent),
  ];
  return { queries, isLoaded: enabled && queries.every(({ isSuccess }) => isSuccess) };
}

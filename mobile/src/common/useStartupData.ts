import { useMetadataQuery, useProfileQuery } from '@mirvela/data/src/account/profile';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';

/** Loads the data without which the first screen can't open. */
export function useStartupData(enabled: boolean, hidesErrorMessages = false) {
  const queries = [
    useHomeQuery(enabled, hidesErrorMessages),
    useProfileQuery(enabled, hidesErrorMessages),
    useMetadataQuery(enabled, hidesErrorMessages),
  ];
  return { queries, isLoaded: enabled && queries.every(({ isSuccess }) => isSuccess) };
}

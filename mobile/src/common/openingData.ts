import { useMetadataQuery, useProfileQuery } from '@mirvela/data/src/account/profile';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';

/** What must be there before the first screen opens. */
export function useOpeningData(enabled: boolean, silent = false) {
  const needed = [
    useHomeQuery(enabled, silent),
    useProfileQuery(enabled, silent),
    useMetadataQuery(enabled, silent),
  ];
  return { needed, isLoaded: enabled && needed.every(({ isSuccess }) => isSuccess) };
}

import { useMemo } from 'react';
import { FeatureFlagType } from './enums';
import { useFeatureFlagQuery } from './profile';

/** `Flagged` means that the feature is hidden or closed: the server lists a flag such as "hideStory" for it. */
export const FeatureFlagState = { Flagged: 'flagged', Unflagged: 'unflagged', Unknown: 'unknown' } as const;
export type FeatureFlagState = (typeof FeatureFlagState)[keyof typeof FeatureFlagState];
export type FeatureStates = Record<FeatureFlagType, FeatureFlagState>;

/** Returns the state of each feature that the app knows. Other flags of the server are ignored. */
export const getFeatureStates = (flags: string[] | undefined, isLoaded: boolean) =>
  Object.fromEntries(
    Object.values(FeatureFlagType).map((flag) => {
      if (!isLoaded) return [flag, FeatureFlagState.Unknown];
      return [flag, flags?.includes(flag) ? FeatureFlagState.Flagged : FeatureFlagState.Unflagged];
    }),
  ) as FeatureStates;

/**
 * Returns which features are hidden or closed (`Flagged`). Until the flags have loaded, all states are `Unknown`, and
 * every feature is shown.
 */
export function useFeatureFlag(enabled = true) {
  const { data, isLoading, isError, isSuccess } = useFeatureFlagQuery(enabled, true);
  const isLoaded = data !== undefined;
  const flags = data?.featureFlags;
  const featureStates = useMemo(() => getFeatureStates(flags, isLoaded), [flags, isLoaded]);
  return { featureStates, isLoading, isError, isSuccess };
}

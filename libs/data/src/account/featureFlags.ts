import { useMemo } from 'react';
import { FeatureFlagType } from './enums';
import { useFeatureFlagQuery } from './profile';

export const FeatureFlagState = { Flagged: 'flagged', Unflagged: 'unflagged', Unknown: 'unknown' } as const;
export type FeatureFlagState = (typeof FeatureFlagState)[keyof typeof FeatureFlagState];
export type FeatureStates = Record<FeatureFlagType, FeatureFlagState>;

/** The state of every flag. Names that the app doesn't know are left out. */
export const getFeatureStates = (flags: string[] | undefined, known: boolean) =>
  Object.fromEntries(
    Object.values(FeatureFlagType).map((flag) => {
      if (!known) return [flag, FeatureFlagState.Unknown];
      return [flag, flags?.includes(flag) ? FeatureFlagState.Flagged : FeatureFlagState.Unflagged];
    }),
  ) as FeatureStates;

/** What the operators have switched off or closed. Only "flagged" has an effect: until then all shows. */
export function useFeatureFlag(enabled = true) {
  const { data, isLoading, isError, isSuccess } = useFeatureFlagQuery(enabled, true);
  const known = data !== undefined;
  const flags = data?.featureFlags;
  const featureStates = useMemo(() => getFeatureStates(flags, known), [flags, known]);
  return { featureStates, isLoading, isError, isSuccess };
}

/*
 * Reads the report and the home data, derives cycles, statistics and symptoms from them, and then
 * lets feature flags decide what there is to show. The yearly days and the symptom groups are the
 * memo inputs, so a render with the same objects repeats neither the splitting into cycles nor the
 * pattern search.
 */
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useAnalysisQuery } from '@mirvela/data/src/cycle/analysis';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';
import { reconstructRepetitiveSymptoms } from '@mirvela/data/src/cycle/symptoms';
import { useHome } from '@mirvela/data/src/cycle/useHome';
import { useMemo } from 'react';
import { buildCycles, summarize } from '../model/history';
import { resolveSymptomPatterns } from '../model/symptomPatterns';

/** What her own records say about her cycles, and which of it may be shown. */
export function useInsights() {
  const report = useAnalysisQuery(true, true);
  const { isLoading: isHomeLoading } = useHomeQuery(true, true);
  const home = useHome(true);
  const days = home?.calendar.yearly;
  const groups = home?.homepage.symptoms;
  const history = useMemo(() => {
    const all = buildCycles(days);
    return { cycles: all.filter(({ isComplete }) => isComplete), stats: summarize(all, days) };
  }, [days]);
  const patterns = useMemo(() => resolveSymptomPatterns(days, groups), [days, groups]);
  const repetitive = report.data?.repetitiveSymptoms;
  const frequentSymptoms = useMemo(() => reconstructRepetitiveSymptoms(repetitive), [repetitive]);

  const { featureStates } = useFeatureFlag();
  // True means that the flag is set. For the two hiding flags that removes content, while for
  // `AnalysisUnderConstruction` it turns a state on.
  const isOff = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const allowsSymptoms = !isOff(FeatureFlagType.HideRepetitiveSymptoms);
  const hasReport =
    Object.keys(report.data?.cycles.current ?? {}).length > 0 && !isOff(FeatureFlagType.HideAnalysisPDF);
  // Symptoms count as content only while they may be shown, so a user with nothing but hidden
  // symptoms gets the empty state.
  const hasContent =
    hasReport ||
    history.cycles.length > 0 ||
    (allowsSymptoms && (frequentSymptoms.length > 0 || patterns.length > 0));
  const isEmpty = Boolean(report.data) && !isHomeLoading && !hasContent;

  // `hasFrequentSymptoms` looks at the report's raw list and ignores the hiding flag, unlike
  // `hasSymptoms`, which can be true with no symptom at all.
  return {
    ...history,
    patterns,
    frequentSymptoms,
    reportCycles: report.data?.cycles.latests,
    hasFrequentSymptoms: Boolean(repetitive?.length),
    hasReport,
    isEmpty,
    hasSymptoms: allowsSymptoms && !isEmpty,
    isUnderConstruction: isOff(FeatureFlagType.AnalysisUnderConstruction),
    isLoading: report.isLoading,
    retry: report.refetch,
    errorMessage: report.data ? undefined : report.isError ? report.error.message : undefined,
  };
}

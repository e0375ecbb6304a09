/*
 * Feeds the insights page from two sources that load separately: a report query, and home data
 * whose calendar days are turned into cycles, statistics and symptom patterns here. Derived values
 * are memoized on their inputs, then flags and loading states decide what counts as content.
 * Callers need to check `hasSymptoms` before using the symptom lists, since those are returned
 * even when a flag hides them.
 */
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useAnalysisQuery } from '@mirvela/data/src/cycle/analysis';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';
import { reconstructRepetitiveSymptoms as toFrequentSymptoms } from '@mirvela/data/src/cycle/symptoms';
import { useCycleData } from '@mirvela/data/src/cycle/useCycleData';
import { useMemo } from 'react';
import { buildCycles, summarize as getCycleStats } from '../model/history';
import { resolveSymptomPatterns } from '../model/symptomPatterns';

/**
 * Combines the server's report with statistics from the user's calendar. Feature flags can hide parts of the result.
 */
export function useAnalysisData() {
  // The last argument of these hooks disables error toasts, because the page itself shows the error.
  const report = useAnalysisQuery(true, true);
  const { isLoading: isHomeLoading } = useHomeQuery(true, true);
  const home = useCycleData(true);
  const calendarDays = home?.calendar.yearly;
  const symptomGroups = home?.homepage.symptoms;
  // The statistics take the unfiltered list because `getCycleStats` picks out the complete cycles
  // itself and counts logged days from the calendar.
  const cycleHistory = useMemo(() => {
    const allCycles = buildCycles(calendarDays);
    return {
      cycles: allCycles.filter(({ isComplete }) => isComplete),
      stats: getCycleStats(allCycles, calendarDays),
    };
  }, [calendarDays]);
  const patterns = useMemo(
    () => resolveSymptomPatterns(calendarDays, symptomGroups),
    [calendarDays, symptomGroups],
  );
  const repetitiveSymptoms = report.data?.repetitiveSymptoms;
  const frequentSymptoms = useMemo(() => toFrequentSymptoms(repetitiveSymptoms), [repetitiveSymptoms]);

  const { featureStates } = useFeatureFlag();
  const isFlagOn = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const canShowSymptoms = !isFlagOn(FeatureFlagType.HideRepetitiveSymptoms);
  // Without a report the fallback object has no keys, so this is false while the query is still
  // loading.
  const hasReport =
    Object.keys(report.data?.cycles.current ?? {}).length > 0 && !isFlagOn(FeatureFlagType.HideAnalysisPDF);
  const hasContent =
    hasReport ||
    cycleHistory.cycles.length > 0 ||
    (canShowSymptoms && (frequentSymptoms.length > 0 || patterns.length > 0));
  // The report must be there and the home query finished before the page counts as empty.
  // Otherwise a user with cycles could see the empty state while the calendar is still loading.
  const isEmpty = Boolean(report.data) && !isHomeLoading && !hasContent;

  // A failed refetch gives no error message as long as earlier report data is still there.
  return {
    ...cycleHistory,
    patterns,
    frequentSymptoms,
    reportCycles: report.data?.cycles.latests,
    hasReport,
    isEmpty,
    hasSymptoms: canShowSymptoms && !isEmpty,
    isUnderConstruction: isFlagOn(FeatureFlagType.AnalysisUnderConstruction),
    isLoading: report.isLoading,
    retry: report.refetch,
    errorMessage: report.data ? undefined : report.isError ? report.error.message : undefined,
  };
}

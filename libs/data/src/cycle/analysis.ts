import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { SymptomChoice } from './types';

const ANALYSIS_KEY = [URLS.ANALYSIS];

export type ReportCycle = {
  /** First day of the cycle. The first ten characters are the date ("2025-12-22"). */
  start?: string;
  cycleLength: number;
  periodLength: number;
  /** The cycle is unusually short or long. Missing until the server has evaluated the cycle. */
  unusualCycle?: boolean;
  unusualPeriod?: boolean;
};

export type AnalysisReport = {
  cycles: {
    /** The current cycle. Empty or missing if there is nothing to report. */
    current?: Partial<ReportCycle>;
    /** The completed cycles. */
    latests: ReportCycle[];
  };
  repetitiveSymptoms: {
    name: string;
    /** `count` is the number of days on which the user logged the symptom. */
    choices?: (Omit<SymptomChoice, 'isActive'> & { count?: number })[];
  }[];
};

/**
 * Loads the report on the user's past cycles. Replaces missing lists with empty ones, so that screens can map over
 * them.
 */
export const useAnalysisQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<Partial<AnalysisReport>, AnalysisReport>({
    queryKey: ANALYSIS_KEY,
    select: ({ cycles, repetitiveSymptoms = [] }) => ({
      cycles: { latests: [], ...cycles },
      repetitiveSymptoms,
    }),
    enabled,
    silent,
  });

/**
 * Creates a PDF report for the user's doctor. Without enough data, the response has no `download` URL. If `onSuccess`
 * returns a promise, the mutation stays loading until it resolves.
 */
export function useAnalysisPDFMutation(
  onSuccess?: (response: ApiResponse<{ download?: string }>) => void | Promise<void>,
) {
  return useFetchApiMutation({
    mutationFn: () => FetchApi.instance.get<{ download?: string }>(URLS.ANALYSIS_PDF),
    onSuccess,
  });
}

export function useInvalidateAnalysis() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: ANALYSIS_KEY }) };
}

import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { SymptomChoice } from './types';

const KEY = [URLS.ANALYSIS];

export type ReportCycle = {
  /** Its first ten characters are the date. */
  start: string;
  cycleLength: number;
  periodLength: number;
  /** Absent until the server has judged the cycle. */
  unusualCycle?: boolean;
  unusualPeriod?: boolean;
};

export type AnalysisReport = {
  cycles: {
    /** Empty or absent while there is nothing to report. */
    current?: Partial<ReportCycle>;
    latests: ReportCycle[];
  };
  repetitiveSymptoms: {
    name: string;
    /** `count` is the number of days on which it was logged. */
    choices: (Omit<SymptomChoice, 'isActive'> & { count: number })[];
  }[];
};

/** What her past cycles have in common. */
export const useAnalysisQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<Partial<AnalysisReport>, AnalysisReport>({
    queryKey: KEY,
    select: ({ cycles, repetitiveSymptoms = [] }) => ({
      cycles: { latests: [], ...cycles },
      repetitiveSymptoms,
    }),
    enabled,
    silent,
  });

/**
 * Has the report written for her doctor. Without `download` there is too little to write about. It counts as loading
 * until `onSuccess` has ended, too.
 */
export function useAnalysisPDFMutation(
  onSuccess?: (reply: ApiResponse<{ download?: string }>) => void | Promise<void>,
) {
  return useFetchApiMutation({
    mutationFn: () => FetchApi.instance.get<{ download?: string }>(URLS.ANALYSIS_PDF),
    onSuccess,
  });
}

export function useInvalidateAnalysis() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: KEY }) };
}

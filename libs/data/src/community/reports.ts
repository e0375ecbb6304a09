import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import type { CommunityReportReason } from './types';

const DAY = 24 * 60 * 60 * 1000;

/** What can be wrong with a comment. */
export const useReportReasonsQuery = (enabled = true) =>
  useFetchApiInfiniteQuery<CommunityReportReason>({
    queryKey: [URLS.COMMUNITY_COMMENT_REPORT_REASONS],
    enabled,
    staleTime: DAY,
    cacheTime: DAY,
  });

/** The ids of the comment and of the reason, and what she has to say about it. */
type Report = { description: string; comment: number; reason: number };

export const useReportCommentMutation = (onSuccess?: (sent: Report) => void) =>
  useFetchApiMutation({
    mutationFn: (report: Report) => FetchApi.instance.post(URLS.COMMUNITY_COMMENT_REPORT, report),
    onSuccess: (_reply, sent) => onSuccess?.(sent),
  });

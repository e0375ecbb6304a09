import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import type { CommunityReportReason } from './types';

const ONE_DAY_MS = 24 * 60 * 60 * 1000;

/** Loads the reasons for which a comment can be reported. They rarely change, so they are cached for a day. */
export const useReportReasonsQuery = (enabled = true) =>
  useFetchApiInfiniteQuery<CommunityReportReason>({
    queryKey: [URLS.COMMUNITY_COMMENT_REPORT_REASONS],
    enabled,
    staleTime: ONE_DAY_MS,
    cacheTime: ONE_DAY_MS,
  });

/** `comment` and `reason` are ids. `description` is the explanation that the user typed. */
type CommentReport = { description: string; comment: number; reason: number };

export const useReportCommentMutation = (
  onSuccess?: (response: ApiResponse<unknown>, report: CommentReport) => void,
) =>
  useFetchApiMutation({
    mutationFn: (report: CommentReport) => FetchApi.instance.post(URLS.COMMUNITY_COMMENT_REPORT, report),
    onSuccess,
  });

import type { InfiniteData } from '@tanstack/react-query';
import type { AccountProfile } from '../account/types';
import { FetchApi } from '../client/FetchApi';
import { path } from '../client/path';
import { URLS } from '../client/urls';
import { isRejectedRequest } from '../errors/errors';
import { requireField } from '../errors/requireField';
import { FIRST_PAGE, type PagedList } from '../query/pages';
import { readBeforeWrite } from '../query/readBeforeWrite';
import type { ApiResponse } from '../query/types';
import type { useQueryClient } from '../query/useQueryClient';
import { CommunityCommentSort } from './enums';
import { COMMENTS_KEY_PREFIX } from './keys';
import type { CommunityCommentItem, NewComment } from './types';

type Cache = ReturnType<typeof useQueryClient>;
type CommentPage = PagedList<CommunityCommentItem>;

/**
 * Milliseconds to check, after a failed request, whether the server has saved the comment anyway. The user sees neither
 * success nor an error during this time.
 */
const CHECK_TIMEOUT_MS = 4000;

const getCachedComments = ({ queryClient }: Cache) =>
  queryClient
    .getQueriesData<InfiniteData<ApiResponse<CommentPage>>>({ queryKey: [COMMENTS_KEY_PREFIX] })
    .flatMap(([, list]) => list?.pages ?? [])
    .flatMap(({ data }) => data.results ?? [])
    .flatMap((comment) => [comment, ...(comment.relatedComments ?? [])]);

/**
 * Creates a function that finds a comment in a list by its text and author. Call this before sending the comment: all
 * comments that are cached now are older, and only higher ids can be the new one.
 */
function createCommentMatcher(cache: Cache, { comment, questionId }: NewComment) {
  const highestCachedId = Math.max(0, ...getCachedComments(cache).map(({ id }) => id));
  const accountId = cache.getQueryData<AccountProfile>([URLS.PROFILE])?.accountId;
  return (comments: CommunityCommentItem[] = []) =>
    comments.find(
      (item) =>
        item.id > highestCachedId &&
        String(item.accountId) === String(accountId) &&
        String(item.questionId) === String(questionId) &&
        item.comment.trim() === comment.trim(),
    );
}

/**
 * Returns the request for a list that has a new comment on its first page. The list on the screen may be sorted or
 * filtered differently.
 */
const getListRequest = ({ questionId, threadCommentId }: NewComment) =>
  threadCommentId === undefined
    ? {
        url: URLS.COMMUNITY_QUESTION_COMMENTS,
        params: { ...FIRST_PAGE, questionId, sort: CommunityCommentSort.Newest, filter: 'my_comment' },
      }
    : { url: URLS.COMMUNITY_COMMENT + path`/${threadCommentId}/thread-list/`, params: FIRST_PAGE };

/** Creates a function that checks whether the server has saved the comment. Call this before sending the comment. */
function createServerCheck(cache: Cache, comment: NewComment) {
  const findComment = createCommentMatcher(cache, comment);
  const { url, params } = getListRequest(comment);
  return async (timeout?: number) => {
    const { results } = await readBeforeWrite<CommentPage>(url, {
      requiredField: 'results',
      params,
      timeout,
    });
    return findComment(results);
  };
}

/** Comments that the server may have saved although their request failed, each with the function that checks this. */
const unconfirmedComments = new Map<string, ReturnType<typeof createServerCheck>>();
const getCommentKey = (comment: NewComment) => JSON.stringify(comment);

type CreatedComment = ApiResponse<CommunityCommentItem> & {
  /** The request failed, but the server had saved the comment. */
  wasResponseLost?: boolean;
};

/**
 * Publishes a comment without creating duplicates. If an earlier request for the same comment failed, first checks
 * whether the server saved it, and sends it again only if not.
 */
export async function createComment(cache: Cache, comment: NewComment): Promise<CreatedComment> {
  const commentKey = getCommentKey(comment);
  const confirm = (data: CommunityCommentItem): CreatedComment => {
    unconfirmedComments.delete(commentKey);
    return { data, status: 201, statusText: '', headers: {}, wasResponseLost: true };
  };
  const earlierComment = await unconfirmedComments.get(commentKey)?.();
  if (earlierComment) return confirm(earlierComment);

  const findOnServer = unconfirmedComments.get(commentKey) ?? createServerCheck(cache, comment);
  try {
    const response = requireField(
      await FetchApi.instance.post<CommunityCommentItem>(URLS.COMMUNITY_CREATE_COMMENT, comment),
      'id',
    );
    unconfirmedComments.delete(commentKey);
    return response;
  } catch (error) {
    if (isRejectedRequest(error)) throw error;
    unconfirmedComments.set(commentKey, findOnServer);
    const savedComment = await findOnServer(CHECK_TIMEOUT_MS).catch(() => undefined);
    if (savedComment) return confirm(savedComment);
    throw error;
  }
}

/**
 * Creates a function that calls `onFound` as soon as a cached list contains the comment. This way a comment whose
 * request failed still counts as sent when a refetch shows it. Call this before sending the comment.
 */
export function createLateCommentWatcher(cache: Cache, comment: NewComment) {
  const findComment = createCommentMatcher(cache, comment);
  return (onFound: () => void) => {
    const checkCache = () => {
      if (!findComment(getCachedComments(cache))) return;
      unsubscribe();
      unconfirmedComments.delete(getCommentKey(comment));
      onFound();
    };
    const unsubscribe = cache.queryClient.getQueryCache().subscribe(({ type }) => {
      if (type === 'updated') checkCache();
    });
    checkCache();
    return unsubscribe;
  };
}

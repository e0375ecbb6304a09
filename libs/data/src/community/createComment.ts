import type { InfiniteData } from '@tanstack/react-query';
import type { AccountProfile } from '../account/types';
import { FetchApi } from '../client/FetchApi';
import { encodeUrl } from '../client/path';
import { URLS } from '../client/urls';
import { requireField } from '../errors/requireField';
import { createWithoutDuplicates, type SavedRecordFinder } from '../query/createWithoutDuplicates';
import { fetchLatest } from '../query/fetchLatest';
import { FIRST_PAGE, type PagedList } from '../query/pages';
import type { ApiResponse } from '../query/types';
import type { useQueryClient } from '../query/useQueryClient';
import { CommunityCommentSort } from './enums';
import { COMMENTS_KEY_PREFIX } from './keys';
import type { CommunityCommentItem, NewComment } from './types';

type CacheEditor = ReturnType<typeof useQueryClient>;
type CommentPage = PagedList<CommunityCommentItem>;

const getCachedComments = ({ queryClient }: CacheEditor) =>
  queryClient
    .getQueriesData<InfiniteData<ApiResponse<CommentPage>>>({ queryKey: [COMMENTS_KEY_PREFIX] })
    .flatMap(([, list]) => list?.pages ?? [])
    .flatMap(({ data }) => data.results)
    .flatMap((comment) => [comment, ...(comment.relatedComments ?? [])]);

/**
 * Creates a function that finds a comment in a list by its text and author. Call this before sending the comment: all
 * comments that are cached now are older, and only higher ids can be the new one.
 */
function createCommentMatcher(cacheEditor: CacheEditor, { comment, questionId }: NewComment) {
  const highestCachedId = Math.max(0, ...getCachedComments(cacheEditor).map(({ id }) => id));
  const accountId = cacheEditor.getQueryData<AccountProfile>([URLS.PROFILE])?.accountId;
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
 * Returns a request that finds the new comment if the server has saved it: the first page of a list with the newest
 * comments first. The list on the screen may be sorted or filtered differently.
 */
const getNewestCommentsRequest = ({ questionId, threadCommentId }: NewComment) =>
  threadCommentId === undefined
    ? {
        url: URLS.COMMUNITY_QUESTION_COMMENTS,
        params: { ...FIRST_PAGE, questionId, sort: CommunityCommentSort.Newest, filter: 'my_comment' },
      }
    : { url: URLS.COMMUNITY_COMMENT + encodeUrl`/${threadCommentId}/thread-list/`, params: FIRST_PAGE };

type CreatedComment = ApiResponse<CommunityCommentItem> & {
  /** The request failed, but the server had saved the comment. */
  wasFoundAfterLostResponse?: boolean;
};

function createCommentFinder(
  cacheEditor: CacheEditor,
  comment: NewComment,
): SavedRecordFinder<CreatedComment> {
  const findComment = createCommentMatcher(cacheEditor, comment);
  const { url, params } = getNewestCommentsRequest(comment);
  return {
    async findOnServer(timeout) {
      const options = { requiredField: 'results', params, timeout } as const;
      const data = findComment((await fetchLatest<CommentPage>(url, options)).results);
      return data && { data, status: 201, statusText: '', headers: {}, wasFoundAfterLostResponse: true };
    },
  };
}

const unconfirmedCommentFinders = new Map<string, SavedRecordFinder<CreatedComment>>();
const getCommentKey = (comment: NewComment) => JSON.stringify(comment);

/** Publishes a comment without creating duplicates, even if the response is lost. */
export const createComment = (cacheEditor: CacheEditor, comment: NewComment) =>
  createWithoutDuplicates<CreatedComment>({
    key: getCommentKey(comment),
    unconfirmedRecordFinders: unconfirmedCommentFinders,
    createRecordFinder: () => createCommentFinder(cacheEditor, comment),
    send: async () =>
      requireField(
        await FetchApi.instance.post<CommunityCommentItem>(URLS.COMMUNITY_CREATE_COMMENT, comment),
        'id',
      ),
  });

/**
 * Creates a function that calls `onFound` as soon as a cached list contains the comment. If the request fails but a
 * refetch returns the comment, the comment counts as sent. Call this before sending the comment.
 */
export function createSentCommentWatcher(cacheEditor: CacheEditor, comment: NewComment) {
  const findComment = createCommentMatcher(cacheEditor, comment);
  return (onFound: () => void) => {
    const checkCache = () => {
      if (!findComment(getCachedComments(cacheEditor))) return;
      unsubscribe();
      unconfirmedCommentFinders.delete(getCommentKey(comment));
      onFound();
    };
    const unsubscribe = cacheEditor.queryClient.getQueryCache().subscribe(({ type }) => {
      if (type === 'updated') checkCache();
    });
    checkCache();
    return unsubscribe;
  };
}

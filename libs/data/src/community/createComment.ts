import type { InfiniteData } from '@tanstack/react-query';
import type { AccountProfile } from '../account/types';
import { FetchApi } from '../client/FetchApi';
import { path } from '../client/path';
import { URLS } from '../client/urls';
import { requireField } from '../errors/requireField';
import { createOnce, type RecordSearch } from '../query/createOnce';
import { FIRST_PAGE, type PagedList } from '../query/pages';
import { readBeforeWrite } from '../query/readBeforeWrite';
import type { ApiResponse } from '../query/types';
import type { useQueryClient } from '../query/useQueryClient';
import { CommunityCommentSort } from './enums';
import { COMMENTS_KEY_PREFIX } from './keys';
import type { CommunityCommentItem, NewComment } from './types';

type Cache = ReturnType<typeof useQueryClient>;
type CommentPage = PagedList<CommunityCommentItem>;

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
 * Returns a request that finds the new comment if the server has saved it: the first page of a list with the newest
 * comments first. The list on the screen may be sorted or filtered differently.
 */
const getListRequest = ({ questionId, threadCommentId }: NewComment) =>
  threadCommentId === undefined
    ? {
        url: URLS.COMMUNITY_QUESTION_COMMENTS,
        params: { ...FIRST_PAGE, questionId, sort: CommunityCommentSort.Newest, filter: 'my_comment' },
      }
    : { url: URLS.COMMUNITY_COMMENT + path`/${threadCommentId}/thread-list/`, params: FIRST_PAGE };

type CreatedComment = ApiResponse<CommunityCommentItem> & {
  /** The request failed, but the server had saved the comment. */
  wasResponseLost?: boolean;
};

function createCommentSearch(cache: Cache, comment: NewComment): RecordSearch<CreatedComment> {
  const findComment = createCommentMatcher(cache, comment);
  const { url, params } = getListRequest(comment);
  return {
    async findOnServer(timeout) {
      const options = { requiredField: 'results', params, timeout } as const;
      const data = findComment((await readBeforeWrite<CommentPage>(url, options)).results);
      return data && { data, status: 201, statusText: '', headers: {}, wasResponseLost: true };
    },
  };
}

const unconfirmedComments = new Map<string, RecordSearch<CreatedComment>>();
const getCommentKey = (comment: NewComment) => JSON.stringify(comment);

/** Publishes a comment without creating duplicates, even if the response is lost. */
export const createComment = (cache: Cache, comment: NewComment) =>
  createOnce<CreatedComment>({
    key: getCommentKey(comment),
    unconfirmed: unconfirmedComments,
    createSearch: () => createCommentSearch(cache, comment),
    send: async () =>
      requireField(
        await FetchApi.instance.post<CommunityCommentItem>(URLS.COMMUNITY_CREATE_COMMENT, comment),
        'id',
      ),
  });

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

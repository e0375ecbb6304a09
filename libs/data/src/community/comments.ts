import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import type { ApiResponse, QueryKey } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { CommentFilterItem } from './commentFilters';
import { createComment } from './createComment';
import { CommunityCommentSort } from './enums';
import {
  allCommentListsKey,
  COMMENTS_KEY_PREFIX,
  commentListKey,
  threadRepliesKey,
  threadTopCommentKey,
} from './keys';
import type { CommunityCommentItem, NewComment } from './types';
import { COMMENT_COUNT_QUERIES, useIncrementCommentCount } from './useIncrementCommentCount';

type CommentPage = PagedList<CommunityCommentItem>;

const getFilterValues = (filters: CommentFilterItem[]) => filters.map(({ value }) => value);

/** Loads a question's comments, each with its first reply. `useCommunityThreadList` loads all replies. */
export const useCommunityQuestionCommentList = (
  questionId: Id,
  sort: CommunityCommentSort | undefined,
  filters: CommentFilterItem[],
  enabled = true,
) =>
  useFetchApiInfiniteQuery<CommunityCommentItem>({
    queryKey: commentListKey(questionId, sort, getFilterValues(filters)),
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_QUESTION_COMMENTS, {
        params: { ...pageParam, questionId, sort, filter: getFilterValues(filters).join() },
      }),
    enabled,
    staleTime: 0,
  });

/** Loads only the comment at the top of a thread. `useCommunityThreadList` loads the list of its replies. */
export const useCommunityThread = (commentId: Id, enabled = true) =>
  useFetchApiQuery<CommunityCommentItem>({
    queryKey: threadTopCommentKey(commentId),
    queryFn: () => FetchApi.instance.get(URLS.COMMUNITY_COMMENT + encodeUrl`/${commentId}/thread/`),
    enabled,
    staleTime: 0,
  });

/** Loads the list of replies in the thread of a comment, newest first. */
export const useCommunityThreadList = (commentId: Id, enabled = true) =>
  useFetchApiInfiniteQuery<CommunityCommentItem>({
    queryKey: threadRepliesKey(commentId),
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_COMMENT + encodeUrl`/${commentId}/thread-list/`, {
        params: pageParam,
      }),
    enabled,
  });

/**
 * Publishes a comment or a reply. Call `callback` of `useUpdateQuestionComments` or `useUpdateThreadComments` in
 * `onSuccess`: otherwise the list on the screen shows the comment only after a refetch.
 */
export function useCreateCommentMutation(
  onSuccess?: (response: ApiResponse<CommunityCommentItem>) => unknown,
) {
  const cacheEditor = useQueryClient();
  const incrementCommentCount = useIncrementCommentCount();
  return useFetchApiMutation({
    mutationFn: (comment: NewComment) => createComment(cacheEditor, comment),
    queriesToRefetch: [[COMMENTS_KEY_PREFIX], [URLS.COMMUNITY_QUESTIONS]],
    refetchesOnlyOnError: true,
    onSuccess(response, { questionId }) {
      // A refetch in the meantime may already have counted this comment. Adding one could count it twice.
      if (response.wasFoundAfterLostResponse)
        cacheEditor.queryClient.invalidateQueries(COMMENT_COUNT_QUERIES);
      else incrementCommentCount(questionId);
      return onSuccess?.(response);
    },
  });
}

function useInsertIntoCachedList() {
  const { queryClient, setInfiniteQueryData } = useQueryClient();
  return async (
    queryKey: QueryKey,
    comment: CommunityCommentItem,
    insert: (commentsByPage: CommunityCommentItem[][]) => void,
  ) => {
    const listQuery = { queryKey, exact: true };
    // A fetch that is already running may return a list without the new comment. Cancel it and start again afterwards.
    const wasFetching = queryClient.isFetching(listQuery) > 0;
    await queryClient.cancelQueries(listQuery);
    setInfiniteQueryData<CommentPage>(queryKey, (pages) => {
      const commentsByPage = pages.map(({ data }) => data.results);
      if (!commentsByPage.flat().some(({ id }) => id === comment.id)) insert(commentsByPage);
    });
    if (wasFetching) queryClient.invalidateQueries(listQuery);
  };
}

/**
 * Returns a `callback` that adds a new comment to the cached list with the given sort order and filters. Other
 * cached lists of the question don't change.
 */
export function useUpdateQuestionComments(questionId: Id) {
  const addToList = useInsertIntoCachedList();
  return {
    callback: (
      comment: CommunityCommentItem,
      sort: CommunityCommentSort | undefined,
      filters: CommentFilterItem[],
    ) =>
      addToList(commentListKey(questionId, sort, getFilterValues(filters)), comment, (commentsByPage) => {
        if (sort === CommunityCommentSort.Oldest) commentsByPage.at(-1)?.push(comment);
        else commentsByPage[0]?.unshift(comment);
      }),
  };
}

/**
 * Returns a `callback` that adds a new reply at the top of the cached thread. It also refetches the question's comment
 * lists, which show the number of replies.
 */
export function useUpdateThreadComments(commentId: Id) {
  const { queryClient } = useQueryClient();
  const addToList = useInsertIntoCachedList();
  return {
    async callback(reply: CommunityCommentItem) {
      await addToList(threadRepliesKey(commentId), reply, (commentsByPage) =>
        commentsByPage[0]?.unshift(reply),
      );
      queryClient.invalidateQueries({ queryKey: allCommentListsKey(reply.questionId) });
    },
  };
}

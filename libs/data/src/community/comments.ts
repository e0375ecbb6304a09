import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import type { QueryKey } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { CommentFilterItem } from './commentChoices';
import { createComment } from './createComment';
import { CommunityCommentSort } from './enums';
import { COMMENTS_KEY, commentListKey, commentListsKey, threadKey, threadListKey } from './keys';
import type { CommunityCommentItem, NewComment } from './types';
import { COMMENT_COUNT_QUERIES, useIncrementCommentCount } from './useIncrementCommentCount';

type Comments = PagedList<CommunityCommentItem>;

const valuesOf = (filters: CommentFilterItem[]) => filters.map(({ value }) => value);

/** The comments on a question, each with its first reply. */
export const useCommunityQuestionCommentList = (
  questionId: Id,
  sort: CommunityCommentSort | undefined,
  filters: CommentFilterItem[],
  enabled = true,
) =>
  useFetchApiInfiniteQuery<CommunityCommentItem>({
    queryKey: commentListKey(questionId, sort, valuesOf(filters)),
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_QUESTION_COMMENTS, {
        params: { ...pageParam, questionId, sort, filter: valuesOf(filters).join() },
      }),
    enabled,
    staleTime: 0,
  });

/** The comment that a thread hangs on. */
export const useCommunityThread = (commentId: Id, enabled = true) =>
  useFetchApiQuery<CommunityCommentItem>({
    queryKey: threadKey(commentId),
    queryFn: () => FetchApi.instance.get(URLS.COMMUNITY_COMMENT + path`/${commentId}/thread/`),
    enabled,
    staleTime: 0,
  });

/** What was replied there, the newest first. */
export const useCommunityThreadList = (commentId: Id, enabled = true) =>
  useFetchApiInfiniteQuery<CommunityCommentItem>({
    queryKey: threadListKey(commentId),
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_COMMENT + path`/${commentId}/thread-list/`, { params: pageParam }),
    enabled,
  });

export type CommentListUpdater = { callback: (comment: CommunityCommentItem) => Promise<void> };

/** Sends a comment or a reply. It then stands in the list that one of the two hooks below knows. */
export function useCreateCommentMutation(
  { callback: show }: CommentListUpdater,
  onSuccess?: (comment: CommunityCommentItem) => void,
) {
  const cache = useQueryClient();
  const count = useIncrementCommentCount();
  return useFetchApiMutation({
    mutationFn: (comment: NewComment) => createComment(cache, comment),
    invalidates: [[COMMENTS_KEY], [URLS.COMMUNITY_QUESTIONS]],
    invalidatesOnlyOnError: true,
    async onSuccess({ data, wasResponseLost }, { questionId }) {
      await show(data);
      // What has been read since may count it already.
      if (wasResponseLost) cache.queryClient.invalidateQueries(COMMENT_COUNT_QUERIES);
      else count(questionId);
      onSuccess?.(data);
    },
  });
}

function useAddToList(queryKey: QueryKey) {
  const { queryClient, setInfiniteQueryData } = useQueryClient();
  return async (comment: CommunityCommentItem, add: (pages: CommunityCommentItem[][]) => void) => {
    const list = { queryKey, exact: true };
    // A fetch in flight may not know the comment yet.
    const isReading = queryClient.isFetching(list) > 0;
    await queryClient.cancelQueries(list);
    setInfiniteQueryData<Comments>(queryKey, (pages) => {
      const lists = pages.map(({ data }) => data.results);
      if (!lists.flat().some(({ id }) => id === comment.id)) add(lists);
    });
    if (isReading) queryClient.invalidateQueries(list);
  };
}

/** Puts a new comment into the one list of a question that is on screen. */
export function useUpdateQuestionComments(
  questionId: Id,
  sort: CommunityCommentSort | undefined,
  filters: CommentFilterItem[],
): CommentListUpdater {
  const change = useAddToList(commentListKey(questionId, sort, valuesOf(filters)));
  return {
    callback: (comment) =>
      change(comment, (pages) => {
        if (sort === CommunityCommentSort.Oldest) pages.at(-1)?.push(comment);
        else pages[0]?.unshift(comment);
      }),
  };
}

/** Puts a new reply first into its thread. The question's own lists count it when they are refetched. */
export function useUpdateThreadComments(commentId: Id): CommentListUpdater {
  const { queryClient } = useQueryClient();
  const change = useAddToList(threadListKey(commentId));
  return {
    async callback(reply) {
      await change(reply, (pages) => pages[0]?.unshift(reply));
      queryClient.invalidateQueries({ queryKey: commentListsKey(reply.questionId) });
    },
  };
}

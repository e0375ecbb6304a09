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
import { COMMENTS_KEY } from './keys';
import type { CommunityCommentItem, NewComment } from './types';

type Cache = ReturnType<typeof useQueryClient>;
type Comments = PagedList<CommunityCommentItem>;

/** In milliseconds, after a failure. Until then she doesn't hear whether her comment is there. */
const TIMEOUT = 4000;

const loadedComments = ({ queryClient }: Cache) =>
  queryClient
    .getQueriesData<InfiniteData<ApiResponse<Comments>>>({ queryKey: [COMMENTS_KEY] })
    .flatMap(([, list]) => list?.pages ?? [])
    .flatMap(({ data }) => data.results ?? [])
    .flatMap((comment) => [comment, ...(comment.relatedComments ?? [])]);

/** Recognises a comment that is about to be sent. What is there already has a lower id. */
function matcherOf(cache: Cache, { comment, questionId }: NewComment) {
  const latest = Math.max(0, ...loadedComments(cache).map(({ id }) => id));
  const account = cache.getQueryData<AccountProfile>([URLS.PROFILE])?.accountId;
  return (comments: CommunityCommentItem[] = []) =>
    comments.find(
      (item) =>
        item.id > latest &&
        String(item.accountId) === String(account) &&
        String(item.questionId) === String(questionId) &&
        item.comment.trim() === comment.trim(),
    );
}

/** Where a new comment stands on the first page, however she has sorted and narrowed down what she sees. */
const listWith = ({ questionId, threadCommentId }: NewComment) =>
  threadCommentId === undefined
    ? {
        url: URLS.COMMUNITY_QUESTION_COMMENTS,
        params: { ...FIRST_PAGE, questionId, sort: CommunityCommentSort.Newest, filter: 'my_comment' },
      }
    : { url: URLS.COMMUNITY_COMMENT + path`/${threadCommentId}/thread-list/`, params: FIRST_PAGE };

/** Call before a comment is sent: the function that it returns asks the server whether it is there. */
function commentFinder(cache: Cache, comment: NewComment) {
  const find = matcherOf(cache, comment);
  const { url, params } = listWith(comment);
  return async (timeout?: number) => {
    const { results } = await readBeforeWrite<Comments>(url, { requiredField: 'results', params, timeout });
    return find(results);
  };
}

/** Comments of which nobody knows whether they have arrived, and how to find out. */
const lost = new Map<string, ReturnType<typeof commentFinder>>();
const nameOf = (comment: NewComment) => JSON.stringify(comment);

type Created = ApiResponse<CommunityCommentItem> & {
  /** The answer was lost, and the comment there all the same. */
  wasResponseLost?: boolean;
};

/** Publishes a comment once: one that may have arrived is looked for, and isn't sent again before that is known. */
export async function createComment(cache: Cache, comment: NewComment): Promise<Created> {
  const name = nameOf(comment);
  const found = (data: CommunityCommentItem): Created => {
    lost.delete(name);
    return { data, status: 201, statusText: '', headers: {}, wasResponseLost: true };
  };
  const earlier = await lost.get(name)?.();
  if (earlier) return found(earlier);

  const look = lost.get(name) ?? commentFinder(cache, comment);
  try {
    const reply = requireField(
      await FetchApi.instance.post<CommunityCommentItem>(URLS.COMMUNITY_CREATE_COMMENT, comment),
      'id',
    );
    lost.delete(name);
    return reply;
  } catch (failure) {
    if (isRejectedRequest(failure)) throw failure;
    lost.set(name, look);
    const late = await look(TIMEOUT).catch(() => undefined);
    if (late) return found(late);
    throw failure;
  }
}

/** Call before a comment is sent: the function that it returns calls back when a list that is read later has it. */
export function createLateCommentWatcher(cache: Cache, comment: NewComment) {
  const find = matcherOf(cache, comment);
  return (onFound: () => void) => {
    const look = () => {
      if (!find(loadedComments(cache))) return;
      stop();
      lost.delete(nameOf(comment));
      onFound();
    };
    const stop = cache.queryClient.getQueryCache().subscribe(({ type }) => {
      if (type === 'updated') look();
    });
    look();
    return stop;
  };
}

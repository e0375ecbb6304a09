import { requireField } from '@mirvela/data/src/errors/requireField';
import { extendResult } from '@mirvela/data/src/query/extendResult';
import { getFetchStatus, toQueryOptions, useFetchHandlers } from '@mirvela/data/src/query/fetching';
import { getCallStatus } from '@mirvela/data/src/query/status';
import type { ApiResponse, FetchOptions, FetchStatus, QueryKey } from '@mirvela/data/src/query/types';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  type InfiniteData,
  type UseInfiniteQueryResult,
  useInfiniteQuery,
  useQueryClient as useLibraryClient,
} from '@tanstack/react-query';
import { MattermostFetchApi } from '../client';
import type { Cache } from '../socket/afterFetch';
import type { CreatePostBody, Post, PostItem, PostList } from '../types';
import { URLS } from '../urls';
import { postsKey, removePost, upsertPost, watchPosts } from './cache';
import { toItems } from './items';
import { FIRST_PAGE, nextPage, type PostsParam } from './paging';
import { postOnce } from './postOnce';

type PostPages = InfiniteData<ApiResponse<PostList>, PostsParam>;

type PostsOptions = FetchOptions<PostPages> & {
  queryFn: (context: { pageParam: PostsParam; signal: AbortSignal }) => Promise<ApiResponse<PostList>>;
};

type PostsResult = Omit<UseInfiniteQueryResult<unknown, unknown>, keyof FetchStatus | 'data'> &
  FetchStatus &
  PostsOptions & {
    data: PostItem[];
    /** The newest page. */
    pagingInfo?: PostList;
  };

const NO_ITEMS: PostItem[] = [];
const known = new WeakMap<PostPages, PostItem[]>();

/** Memoised: one change gives one list, however many components ask for it. */
function itemsOf(pages?: PostPages) {
  if (!pages) return NO_ITEMS;
  const items = known.get(pages) ?? toItems(pages.pages.map(({ data }) => data));
  known.set(pages, items);
  return items;
}

/** Reads posts page by page. `data` holds what the chat shows of them. */
export function useMattermostInfiniteQuery(options: PostsOptions): PostsResult {
  useFetchHandlers(options);
  const client = useLibraryClient();
  const result = useInfiniteQuery({
    ...toQueryOptions(options),
    queryFn: options.queryFn,
    initialPageParam: FIRST_PAGE,
    getNextPageParam: (last: ApiResponse<PostList>, pages: ApiResponse<PostList>[], param: PostsParam) =>
      nextPage(last, pages, param),
  });
  const list = {
    get data() {
      return itemsOf(result.data);
    },
    get pagingInfo() {
      return result.data?.pages[0]?.data;
    },
  };
  return extendResult(
    result,
    getCallStatus(result),
    getFetchStatus(result, client, options.queryKey),
    list,
    options,
  );
}

/** The posts of a visit's channel. New and removed ones come in by themselves while the event stream is open. */
export const useChannelPosts = (channelId = '', enabled = true) =>
  useMattermostInfiniteQuery({
    queryKey: postsKey(channelId),
    queryFn: ({ pageParam, signal }) =>
      MattermostFetchApi.instance.get(URLS.POSTS(channelId), {
        params: pageParam,
        signal,
      }),
    enabled: enabled && Boolean(channelId),
    staleTime: 30_000,
  });

export function useUpdateChannelPosts(channelId: string) {
  const cache = useQueryClient();
  return { updatePosts: (post: Post) => upsertPost(cache, { ...post, channelId }) };
}

export function useDeleteChannelPosts(channelId: string) {
  const cache = useQueryClient();
  return {
    callback: async (postId: string, queryKey: QueryKey = postsKey(channelId)) =>
      removePost(cache, queryKey, postId),
  };
}

export function useInvalidateChannelPosts(channelId: string) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: postsKey(channelId) }) };
}

/**
 * After a failure a write may have taken effect all the same. Its event tells, or the next connection does; a refetch
 * at once would only fail again, with a second message.
 */
const LATER = { refetchType: 'none' } as const;

const create = async (body: CreatePostBody) =>
  requireField(await MattermostFetchApi.instance.post<Post>(URLS.CHAT_POST, body), 'id').data;

async function send(cache: Cache, body: CreatePostBody): Promise<ApiResponse<Post>> {
  const data = await postOnce(cache, body, () => create(body));
  return { data, status: 201, statusText: '', headers: {} };
}

type Created = (post: Post, body: CreatePostBody) => void;

const creation = (cache: Cache, onSuccess?: Created) => ({
  mutationFn: (body: CreatePostBody) => send(cache, body),
  onSuccess({ data }: ApiResponse<Post>, body: CreatePostBody) {
    upsertPost(cache, data);
    onSuccess?.(data, body);
  },
  onError: (_failure: unknown, { channelId }: CreatePostBody) => {
    cache.queryClient.invalidateQueries({ queryKey: postsKey(channelId), ...LATER });
  },
});

export const useCreatePostMutation = (onSuccess?: Created) =>
  useFetchApiMutation(creation(useQueryClient(), onSuccess));

/** Posts without a hook: an upload goes on when its component has unmounted. */
export function createPost(cache: Cache, body: CreatePostBody) {
  const { queryClient } = cache;
  return queryClient.getMutationCache().build(queryClient, creation(cache)).execute(body);
}

type Deleted = (reply: ApiResponse<unknown>, postId: string) => void;

const deletion = (cache: Cache, onSuccess?: Deleted) => ({
  mutationFn: (postId: string): Promise<ApiResponse<unknown>> =>
    MattermostFetchApi.instance.delete(`${URLS.CHAT_POST_DELETE}/${encodeURIComponent(postId)}`),
  onSuccess(reply: ApiResponse<unknown>, postId: string) {
    for (const { queryKey } of cache.queryClient.getQueryCache().findAll({ queryKey: [URLS.CHAT] }))
      removePost(cache, queryKey, postId);
    onSuccess?.(reply, postId);
  },
  onError: () => {
    cache.queryClient.invalidateQueries({ queryKey: [URLS.CHAT], ...LATER });
  },
});

export const useDeletePostMutation = (onSuccess?: Deleted) =>
  useFetchApiMutation(deletion(useQueryClient(), onSuccess));

/**
 * Deletes a post that is still on its way, as soon as its answer, its event or the next reading brings it. She doesn't
 * see it, unless it can't be deleted.
 */
export function cancelPost(cache: Cache, { channelId, message }: CreatePostBody, sending: Promise<unknown>) {
  const { queryClient } = cache;
  let isDeleting = false;
  let isOver = false;
  async function remove(post: Post) {
    isDeleting = true;
    try {
      await queryClient.getMutationCache().build(queryClient, deletion(cache)).execute(post.id);
      // The answer to the post itself may be later than its event, and would bring it once more.
      await sending.catch(() => undefined);
      isOver = true;
    } catch {
      isOver = true;
      upsertPost(cache, post);
    }
  }
  watchPosts(cache, channelId, (posts) => {
    const post = isOver ? undefined : posts.find((item) => item.message === message);
    if (!post) return isOver;
    if (!isDeleting) remove(post);
    removePost(cache, postsKey(channelId), post.id);
    return false;
  });
}

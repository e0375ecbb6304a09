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
import type { Cache } from '../socket/runAfterFetch';
import type { CreatePostBody, Post, PostItem, PostList } from '../types';
import { URLS } from '../urls';
import { getPostsKey, removePost, upsertPost, watchLoadedPosts } from './cache';
import { FIRST_PAGE, getNextPage, type PostsPageParam } from './getNextPage';
import { postOnce } from './postOnce';
import { toPostItems } from './toPostItems';

type PostPages = InfiniteData<ApiResponse<PostList>, PostsPageParam>;

type PostsOptions = FetchOptions<PostPages> & {
  queryFn: (context: { pageParam: PostsPageParam; signal: AbortSignal }) => Promise<ApiResponse<PostList>>;
};

type PostsResult = Omit<UseInfiniteQueryResult<unknown, unknown>, keyof FetchStatus | 'data'> &
  FetchStatus &
  PostsOptions & {
    data: PostItem[];
    /** The newest page. */
    pagingInfo?: PostList;
  };

const NO_ITEMS: PostItem[] = [];
const cachedItems = new WeakMap<PostPages, PostItem[]>();

/** Memoised: one change gives one list, however many components ask for it. */
function getPostItems(pages?: PostPages) {
  if (!pages) return NO_ITEMS;
  const items = cachedItems.get(pages) ?? toPostItems(pages.pages.map(({ data }) => data));
  cachedItems.set(pages, items);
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
    getNextPageParam: (last: ApiResponse<PostList>, pages: ApiResponse<PostList>[], param: PostsPageParam) =>
      getNextPage(last, pages, param),
  });
  const dataProperties = {
    get data() {
      return getPostItems(result.data);
    },
    get pagingInfo() {
      return result.data?.pages[0]?.data;
    },
  };
  return extendResult(
    result,
    getCallStatus(result),
    getFetchStatus(result, client, options.queryKey),
    dataProperties,
    options,
  );
}

/** The posts of a visit's channel. New and removed ones come in by themselves while the event stream is open. */
export const useChannelPosts = (channelId = '', enabled = true) =>
  useMattermostInfiniteQuery({
    queryKey: getPostsKey(channelId),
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
    callback: async (postId: string, queryKey: QueryKey = getPostsKey(channelId)) =>
      removePost(cache, queryKey, postId),
  };
}

export function useInvalidateChannelPosts(channelId: string) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: getPostsKey(channelId) }) };
}

/**
 * After a failure a write may have taken effect all the same. Its event tells, or the next connection does; a refetch
 * at once would only fail again, with a second message.
 */
const WITHOUT_REFETCH = { refetchType: 'none' } as const;

const requestPostCreation = async (body: CreatePostBody) =>
  requireField(await MattermostFetchApi.instance.post<Post>(URLS.CHAT_POST, body), 'id').data;

async function sendPost(cache: Cache, body: CreatePostBody): Promise<ApiResponse<Post>> {
  const data = await postOnce(cache, body, () => requestPostCreation(body));
  return { data, status: 201, statusText: '', headers: {} };
}

type OnPostCreated = (post: Post, body: CreatePostBody) => void;

const getCreateOptions = (cache: Cache, onSuccess?: OnPostCreated) => ({
  mutationFn: (body: CreatePostBody) => sendPost(cache, body),
  onSuccess({ data }: ApiResponse<Post>, body: CreatePostBody) {
    upsertPost(cache, data);
    onSuccess?.(data, body);
  },
  onError: (_error: unknown, { channelId }: CreatePostBody) => {
    cache.queryClient.invalidateQueries({ queryKey: getPostsKey(channelId), ...WITHOUT_REFETCH });
  },
});

export const useCreatePostMutation = (onSuccess?: OnPostCreated) =>
  useFetchApiMutation(getCreateOptions(useQueryClient(), onSuccess));

/** Posts without a hook: an upload goes on when its component has unmounted. */
export function createPost(cache: Cache, body: CreatePostBody) {
  const { queryClient } = cache;
  return queryClient.getMutationCache().build(queryClient, getCreateOptions(cache)).execute(body);
}

type OnPostDeleted = (response: ApiResponse<unknown>, postId: string) => void;

const getDeleteOptions = (cache: Cache, onSuccess?: OnPostDeleted) => ({
  mutationFn: (postId: string): Promise<ApiResponse<unknown>> =>
    MattermostFetchApi.instance.delete(`${URLS.CHAT_POST_DELETE}/${encodeURIComponent(postId)}`),
  onSuccess(response: ApiResponse<unknown>, postId: string) {
    for (const { queryKey } of cache.queryClient.getQueryCache().findAll({ queryKey: [URLS.CHAT] }))
      removePost(cache, queryKey, postId);
    onSuccess?.(response, postId);
  },
  onError: () => {
    cache.queryClient.invalidateQueries({ queryKey: [URLS.CHAT], ...WITHOUT_REFETCH });
  },
});

export const useDeletePostMutation = (onSuccess?: OnPostDeleted) =>
  useFetchApiMutation(getDeleteOptions(useQueryClient(), onSuccess));

/**
 * Deletes a post that is still on its way, as soon as its answer, its event or the next reading brings it. She doesn't
 * see it, unless it can't be deleted.
 */
export function cancelPost(
  cache: Cache,
  { channelId, message }: CreatePostBody,
  postCreation: Promise<unknown>,
) {
  const { queryClient } = cache;
  let isDeleting = false;
  let isFinished = false;
  async function remove(post: Post) {
    isDeleting = true;
    try {
      await queryClient.getMutationCache().build(queryClient, getDeleteOptions(cache)).execute(post.id);
      // The answer to the post itself may be later than its event, and would bring it once more.
      await postCreation.catch(() => undefined);
      isFinished = true;
    } catch {
      isFinished = true;
      upsertPost(cache, post);
    }
  }
  watchLoadedPosts(cache, channelId, (posts) => {
    const post = isFinished ? undefined : posts.find((item) => item.message === message);
    if (!post) return isFinished;
    if (!isDeleting) remove(post);
    removePost(cache, getPostsKey(channelId), post.id);
    return false;
  });
}

import { requireField } from '@mirvela/data/src/errors/requireField';
import { addFieldsToQueryResult } from '@mirvela/data/src/query/addFieldsToQueryResult';
import {
  getQueryStatusFields,
  toQueryOptions,
  useCallHandlersAfterFetch,
} from '@mirvela/data/src/query/fetching';
import { getStatusFields } from '@mirvela/data/src/query/status';
import type { ApiResponse, FetchOptions, FetchStatus, QueryKey } from '@mirvela/data/src/query/types';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import {
  type InfiniteData,
  type UseInfiniteQueryResult,
  useInfiniteQuery,
  useQueryClient as useTanStackQueryClient,
} from '@tanstack/react-query';
import { MattermostFetchApi } from '../client';
import type { QueryCacheAccess } from '../socket/runAfterFetch';
import type { ChatItemFromPost, CreatePostBody, Post, PostPage } from '../types';
import { URLS } from '../urls';
import { getPostsKey, removePost, upsertPost, watchLoadedPosts } from './cache';
import { convertPostsToChatItems } from './convertPostsToChatItems';
import { FIRST_PAGE, getNextPage, type PostsPageParam } from './getNextPage';
import { postOnce } from './postOnce';

type PostPages = InfiniteData<ApiResponse<PostPage>, PostsPageParam>;

type PostsOptions = FetchOptions<PostPages> & {
  queryFn: (context: { pageParam: PostsPageParam; signal: AbortSignal }) => Promise<ApiResponse<PostPage>>;
};

type PostsResult = Omit<UseInfiniteQueryResult<unknown, unknown>, keyof FetchStatus | 'data'> &
  FetchStatus &
  PostsOptions & {
    data: ChatItemFromPost[];
    /** The first page, which contains the newest posts. Undefined until it has loaded. */
    pagingInfo?: PostPage;
  };

const NO_ITEMS: ChatItemFromPost[] = [];
const cachedItems = new WeakMap<PostPages, ChatItemFromPost[]>();

/** Converts the posts to chat entries only once, even if several components use them. */
function getCachedChatItems(pages?: PostPages) {
  if (!pages) return NO_ITEMS;
  const items = cachedItems.get(pages) ?? convertPostsToChatItems(pages.pages.map(({ data }) => data));
  cachedItems.set(pages, items);
  return items;
}

/** Loads posts page by page. `data` contains the chat entries, not the posts. */
export function useMattermostInfiniteQuery(options: PostsOptions): PostsResult {
  useCallHandlersAfterFetch(options);
  const queryClient = useTanStackQueryClient();
  const result = useInfiniteQuery({
    ...toQueryOptions(options),
    queryFn: options.queryFn,
    initialPageParam: FIRST_PAGE,
    getNextPageParam: (
      lastPage: ApiResponse<PostPage>,
      pages: ApiResponse<PostPage>[],
      pageParam: PostsPageParam,
    ) => getNextPage(lastPage, pages, pageParam),
  });
  const dataGetters = {
    get data() {
      return getCachedChatItems(result.data);
    },
    get pagingInfo() {
      return result.data?.pages[0]?.data;
    },
  };
  return addFieldsToQueryResult(
    result,
    getStatusFields(result),
    getQueryStatusFields(result, queryClient, options.queryKey),
    dataGetters,
    options,
  );
}

/**
 * Returns the chat entries of a visit. WebSocket events add and remove posts, so the list stays up to date without
 * polling.
 */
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
  const removeCachedPost = async (postId: string, queryKey: QueryKey = getPostsKey(channelId)) =>
    removePost(cache, queryKey, postId);
  return { callback: removeCachedPost };
}

export function useInvalidateChannelPosts(channelId: string) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: getPostsKey(channelId) }) };
}

/**
 * After an error, only mark the posts as outdated. The server may have saved the change, and a WebSocket event or the
 * next reconnect will update the list. An immediate refetch would probably fail, too, and show a second error message.
 */
const WITHOUT_REFETCH = { refetchType: 'none' } as const;

const requestPostCreation = async (body: CreatePostBody) =>
  requireField(await MattermostFetchApi.instance.post<Post>(URLS.CHAT_POST, body), 'id').data;

async function sendPost(cache: QueryCacheAccess, body: CreatePostBody): Promise<ApiResponse<Post>> {
  const data = await postOnce(cache, body, () => requestPostCreation(body));
  return { data, status: 201, statusText: '', headers: {} };
}

type OnPostCreated = (post: Post, body: CreatePostBody) => void;

const getPostCreationOptions = (cache: QueryCacheAccess, onSuccess?: OnPostCreated) => ({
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
  useFetchApiMutation(getPostCreationOptions(useQueryClient(), onSuccess));

/** Creates a post outside of React, because an upload continues after its component has unmounted. */
export function createPost(cache: QueryCacheAccess, body: CreatePostBody) {
  const { queryClient } = cache;
  return queryClient.getMutationCache().build(queryClient, getPostCreationOptions(cache)).execute(body);
}

type OnPostDeleted = (response: ApiResponse<unknown>, postId: string) => void;

const getPostDeletionOptions = (cache: QueryCacheAccess, onSuccess?: OnPostDeleted) => ({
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
  useFetchApiMutation(getPostDeletionOptions(useQueryClient(), onSuccess));

/**
 * Cancels a post whose request is still running. As soon as the post appears in the cache, it is hidden and deleted on
 * the server. If the server can't delete it, the post is shown again.
 */
export function cancelPost(
  cache: QueryCacheAccess,
  { channelId, message }: CreatePostBody,
  creationRequest: Promise<unknown>,
) {
  const { queryClient } = cache;
  let isDeleting = false;
  let isDeletionFinished = false;
  async function deletePost(post: Post) {
    isDeleting = true;
    try {
      await queryClient.getMutationCache().build(queryClient, getPostDeletionOptions(cache)).execute(post.id);
      // The request that created the post may still be running. Its response would add the deleted post again, so keep
      // hiding the post until then.
      await creationRequest.catch(() => undefined);
      isDeletionFinished = true;
    } catch {
      isDeletionFinished = true;
      upsertPost(cache, post);
    }
  }
  watchLoadedPosts(cache, channelId, (posts) => {
    const post = isDeletionFinished ? undefined : posts.find((item) => item.message === message);
    if (!post) return isDeletionFinished;
    if (!isDeleting) deletePost(post);
    removePost(cache, getPostsKey(channelId), post.id);
    return false;
  });
}

import type { ApiResponse, QueryKey } from '@mirvela/data/src/query/types';
import type { InfiniteData } from '@tanstack/react-query';
import { type QueryCacheAccess, runAfterFetch } from '../socket/runAfterFetch';
import type { Post, PostPage } from '../types';
import { URLS } from '../urls';

type UpdatePages = (pages: ApiResponse<PostPage>[]) => void;

export const getPostsKey = (channelId: string) => [URLS.CHAT, channelId];

const getLoadedPages = ({ queryClient }: QueryCacheAccess, channelId: string) =>
  queryClient.getQueryData<InfiniteData<ApiResponse<PostPage>>>(getPostsKey(channelId))?.pages;

/** Returns all loaded posts of a channel, unsorted. Includes posts that are only loaded because a reply quotes them. */
export const getLoadedPosts = (cache: QueryCacheAccess, channelId: string) =>
  getLoadedPages(cache, channelId)?.flatMap(({ data }) => Object.values(data.posts));

/**
 * Calls `checkPosts` with the loaded posts now and after each cache update. Stops when `checkPosts` returns true,
 * or when you call the returned function.
 */
export function watchLoadedPosts(
  cache: QueryCacheAccess,
  channelId: string,
  checkPosts: (posts: Post[]) => boolean,
) {
  const checkLoadedPosts = () => {
    if (checkPosts(getLoadedPosts(cache, channelId) ?? [])) unsubscribe();
  };
  const unsubscribe = cache.queryClient.getQueryCache().subscribe(({ type }) => {
    if (type === 'updated') checkLoadedPosts();
  });
  checkLoadedPosts();
  return unsubscribe;
}

/**
 * Calls `onDeleted` when a post is deleted, or was deleted earlier. The app learns this from a WebSocket event, or from
 * a fetch that doesn't return the post.
 */
export const subscribeToPostDeletion = (
  cache: QueryCacheAccess,
  channelId: string,
  { id: postId, createAt: createdAt = 0 }: { id: string; createAt?: number },
  onDeleted: () => void,
) =>
  watchLoadedPosts(cache, channelId, (posts) => {
    const pages = getLoadedPages(cache, channelId) ?? [];
    if (!pages.length || posts.some(({ id }) => id === postId)) return false;
    // A post can also be missing because its page isn't loaded. It is only deleted if older posts are listed, or if
    // there are no more pages.
    const isOlderPostListed = pages.some(({ data }) =>
      data.order.some((id) => (data.posts[id]?.createAt ?? createdAt) < createdAt),
    );
    const isDeleted = isOlderPostListed || !pages.at(-1)?.data.prevPostId;
    if (isDeleted) onDeleted();
    return isDeleted;
  });

/**
 * Applies a change to the cached pages. Applies it again after a running fetch, whose response may not include it yet.
 */
function editPages(cache: QueryCacheAccess, queryKey: QueryKey, updatePages: UpdatePages) {
  const applyUpdate = () => cache.setInfiniteQueryData<PostPage>(queryKey, updatePages);
  applyUpdate();
  runAfterFetch(cache, queryKey, applyUpdate);
}

/** Adds a post to the cache, or replaces it if it is already there. */
export function upsertPost(cache: QueryCacheAccess, post: Post) {
  editPages(cache, getPostsKey(post.channelId), (pages) => {
    const page = pages.find(({ data }) => data.order.includes(post.id)) ?? pages[0];
    if (!page) return;
    const { order, posts } = page.data;
    posts[post.id] = post;
    if (order.includes(post.id)) return;
    // Insert the post by its time, because events and responses can arrive in a different order than the posts were
    // written.
    const index = order.findIndex((id) => (posts[id]?.createAt ?? 0) <= post.createAt);
    order.splice(index < 0 ? order.length : index, 0, post.id);
  });
}

/**
 * Removes a post from all cached pages, and from the replies that quote it. Returns whether the post itself was in the
 * list.
 */
export function removePost(cache: QueryCacheAccess, queryKey: QueryKey, postId: string) {
  let wasListed = false;
  editPages(cache, queryKey, (pages) => {
    for (const { data } of pages) {
      const index = data.order.indexOf(postId);
      if (index >= 0) data.order.splice(index, 1);
      wasListed ||= index >= 0;
      delete data.posts[postId];
    }
  });
  return wasListed;
}

import type { ApiResponse, QueryKey } from '@mirvela/data/src/query/types';
import type { InfiniteData } from '@tanstack/react-query';
import { type Cache, runAfterFetch } from '../socket/runAfterFetch';
import type { Post, PostList } from '../types';
import { URLS } from '../urls';

type UpdatePages = (pages: ApiResponse<PostList>[]) => void;

export const getPostsKey = (channelId: string) => [URLS.CHAT, channelId];

const getLoadedPages = ({ queryClient }: Cache, channelId: string) =>
  queryClient.getQueryData<InfiniteData<ApiResponse<PostList>>>(getPostsKey(channelId))?.pages;

/** The loaded posts of a channel, in no order, with those that are only quoted. */
export const getLoadedPosts = (cache: Cache, channelId: string) =>
  getLoadedPages(cache, channelId)?.flatMap(({ data }) => Object.values(data.posts));

/** Shows the loaded posts of a channel now and after each change, until that is enough. Returns how to stop earlier. */
export function watchLoadedPosts(cache: Cache, channelId: string, shouldStop: (posts: Post[]) => boolean) {
  const checkPosts = () => {
    if (shouldStop(getLoadedPosts(cache, channelId) ?? [])) unsubscribe();
  };
  const unsubscribe = cache.queryClient.getQueryCache().subscribe(({ type }) => {
    if (type === 'updated') checkPosts();
  });
  checkPosts();
  return unsubscribe;
}

/** Calls back once a loaded post has been deleted, by its event or by a reading that doesn't bring it any more. */
export function subscribeToPostDeletion(cache: Cache, channelId: string, id: string, onDeleted: () => void) {
  const post = getLoadedPosts(cache, channelId)?.find((item) => item.id === id);
  if (!post) return () => undefined;
  return watchLoadedPosts(cache, channelId, (posts) => {
    const oldestPage = getLoadedPages(cache, channelId)?.at(-1)?.data;
    if (!oldestPage || posts.some((item) => item.id === id)) return false;
    // New posts may have pushed it off the loaded pages: it is still there.
    const isDeleted = !oldestPage.prevPostId || posts.some(({ createAt }) => createAt < post.createAt);
    if (isDeleted) onDeleted();
    return isDeleted;
  });
}

function editPages(cache: Cache, queryKey: QueryKey, updatePages: UpdatePages) {
  const apply = () => cache.setInfiniteQueryData<PostList>(queryKey, updatePages);
  apply();
  runAfterFetch(cache, queryKey, apply);
}

/** Adds a post to the loaded ones. One that comes a second time replaces itself. */
export function upsertPost(cache: Cache, post: Post) {
  editPages(cache, getPostsKey(post.channelId), (pages) => {
    const page = pages.find(({ data }) => data.order.includes(post.id)) ?? pages[0];
    if (!page) return;
    const { order, posts } = page.data;
    posts[post.id] = post;
    if (order.includes(post.id)) return;
    // Events and responses may overtake each other.
    const index = order.findIndex((id) => (posts[id]?.createAt ?? 0) <= post.createAt);
    order.splice(index < 0 ? order.length : index, 0, post.id);
  });
}

/** Takes a post off every page, also where it is only quoted. Returns whether it stood in the list. */
export function removePost(cache: Cache, queryKey: QueryKey, postId: string) {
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

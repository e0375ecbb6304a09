import type { ApiResponse, QueryKey } from '@mirvela/data/src/query/types';
import type { InfiniteData } from '@tanstack/react-query';
import { afterFetch, type Cache } from '../socket/afterFetch';
import type { Post, PostList } from '../types';
import { URLS } from '../urls';

type Edit = (pages: ApiResponse<PostList>[]) => void;

export const postsKey = (channelId: string) => [URLS.CHAT, channelId];

const loadedPages = ({ queryClient }: Cache, channelId: string) =>
  queryClient.getQueryData<InfiniteData<ApiResponse<PostList>>>(postsKey(channelId))?.pages;

/** The loaded posts of a channel, in no order, with those that are only quoted. */
export const getLoadedPosts = (cache: Cache, channelId: string) =>
  loadedPages(cache, channelId)?.flatMap(({ data }) => Object.values(data.posts));

/** Shows the loaded posts of a channel now and after each change, until that is enough. Returns how to stop earlier. */
export function watchPosts(cache: Cache, channelId: string, isEnough: (posts: Post[]) => boolean) {
  const look = () => {
    if (isEnough(getLoadedPosts(cache, channelId) ?? [])) stop();
  };
  const stop = cache.queryClient.getQueryCache().subscribe(({ type }) => {
    if (type === 'updated') look();
  });
  look();
  return stop;
}

/** Calls back once a loaded post has been deleted, by its event or by a reading that doesn't bring it any more. */
export function subscribeToPostDeletion(cache: Cache, channelId: string, id: string, onDeleted: () => void) {
  const post = getLoadedPosts(cache, channelId)?.find((item) => item.id === id);
  if (!post) return () => undefined;
  return watchPosts(cache, channelId, (posts) => {
    const oldest = loadedPages(cache, channelId)?.at(-1)?.data;
    if (!oldest || posts.some((item) => item.id === id)) return false;
    // New posts may have pushed it off the loaded pages: it is still there.
    const isDeleted = !oldest.prevPostId || posts.some(({ createAt }) => createAt < post.createAt);
    if (isDeleted) onDeleted();
    return isDeleted;
  });
}

function edit(cache: Cache, queryKey: QueryKey, change: Edit) {
  const apply = () => cache.setInfiniteQueryData<PostList>(queryKey, change);
  apply();
  afterFetch(cache, queryKey, apply);
}

/** Adds a post to the loaded ones. One that comes a second time replaces itself. */
export function upsertPost(cache: Cache, post: Post) {
  edit(cache, postsKey(post.channelId), (pages) => {
    const page = pages.find(({ data }) => data.order.includes(post.id)) ?? pages[0];
    if (!page) return;
    const { order, posts } = page.data;
    posts[post.id] = post;
    if (order.includes(post.id)) return;
    // Events and responses may overtake each other.
    const place = order.findIndex((id) => (posts[id]?.createAt ?? 0) <= post.createAt);
    order.splice(place < 0 ? order.length : place, 0, post.id);
  });
}

/** Takes a post off every page, also where it is only quoted. Returns whether it stood in the list. */
export function removePost(cache: Cache, queryKey: QueryKey, postId: string) {
  let wasListed = false;
  edit(cache, queryKey, (pages) => {
    for (const { data } of pages) {
      const place = data.order.indexOf(postId);
      if (place >= 0) data.order.splice(place, 1);
      wasListed ||= place >= 0;
      delete data.posts[postId];
    }
  });
  return wasListed;
}

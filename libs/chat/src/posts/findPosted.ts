import { isRefusal } from '@mirvela/data/src/errors/errors';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { MattermostFetchApi } from '../client';
import type { Cache } from '../socket/afterFetch';
import type { CreatePostBody, Post, PostList } from '../types';
import { URLS } from '../urls';
import { loadedPosts, watchPosts } from './cache';
import { FIRST_PAGE } from './paging';

/** In milliseconds. Until then she doesn't hear whether her post is there. */
const TIMEOUT = 4000;

type Sent = Pick<CreatePostBody, 'channelId' | 'message' | 'rootId'>;

/** Tells a post that is about to be sent from earlier ones with the same text. Without loaded posts it finds none. */
function matcherOf(cache: Cache, { channelId, message, rootId = '' }: Sent) {
  const before = loadedPosts(cache, channelId);
  if (!before) return () => undefined;
  const known = new Set(before.map(({ id }) => id));
  // Older pages may be loaded meanwhile.
  const latest = Math.max(0, ...before.map(({ createAt }) => createAt));
  const { userId } = mattermostAuthSelector(store.getState());
  return (posts: Post[] = []) =>
    posts.find(
      (post) =>
        post.createAt >= latest &&
        !known.has(post.id) &&
        post.userId === userId &&
        post.message === message &&
        post.rootId === rootId,
    );
}

/**
 * A post whose answer was lost may have been written all the same. Call this before the post is sent: the function
 * that it returns finds it after a failure, by its event or by reading the newest posts.
 */
export function lostPostFinder(cache: Cache, body: CreatePostBody) {
  const { channelId } = body;
  const find = matcherOf(cache, body);
  return async (failure: unknown): Promise<Post | undefined> => {
    const post = find(loadedPosts(cache, channelId));
    if (post || isRefusal(failure)) return post;
    const options = { params: FIRST_PAGE, timeout: TIMEOUT };
    return MattermostFetchApi.instance.get<PostList>(URLS.POSTS(channelId), options).then(
      ({ data }) => find(Object.values(data.posts)),
      () => undefined,
    );
  };
}

/**
 * While there is no connection nobody knows, and the post counts as failed. Call this before the post is
 * sent: the function that it returns listens for a post that turns up later, and returns how to stop listening.
 */
export function latePostWatcher(cache: Cache, sent: Sent) {
  const find = matcherOf(cache, sent);
  return (onFound: () => void) =>
    watchPosts(cache, sent.channelId, (posts) => {
      const isFound = Boolean(find(posts));
      if (isFound) onFound();
      return isFound;
    });
}

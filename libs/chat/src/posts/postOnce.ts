import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import { readBeforeWrite } from '@mirvela/data/src/query/readBeforeWrite';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { MattermostFetchApi } from '../client';
import type { Cache } from '../socket/afterFetch';
import type { CreatePostBody, Post, PostList } from '../types';
import { URLS } from '../urls';
import { getLoadedPosts, watchPosts } from './cache';
import { FIRST_PAGE } from './paging';

/** In milliseconds, after a failure. Until then she doesn't hear whether her post is there. */
const TIMEOUT = 4000;

type Sent = Pick<CreatePostBody, 'channelId' | 'message' | 'rootId'>;

/** Tells a post that is about to be sent from earlier ones with the same text. Without loaded posts it finds none. */
function matcherOf(cache: Cache, { channelId, message, rootId = '' }: Sent) {
  const before = getLoadedPosts(cache, channelId);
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

type Finder = { isLoaded: () => boolean; read: () => Promise<Post | undefined> };

/** The posts of which nobody knows whether they were written, and how to find out. */
const doubtful = new Map<string, Finder>();

const nameOf = ({ channelId, message, rootId = '' }: Sent) => JSON.stringify([channelId, rootId, message]);

/**
 * Sends a post once. One whose answer was lost may have been written all the same: it is found by its event or by
 * reading the newest posts, after the failure or else before she sends the same again. Until that is known it isn't.
 */
export async function postOnce(cache: Cache, sent: Sent, send: () => Promise<Post>): Promise<Post> {
  const name = nameOf(sent);
  const earlier = doubtful.get(name);
  // Where she sees the earlier one, she means another.
  const written = earlier?.isLoaded() ? undefined : await earlier?.read();
  doubtful.delete(name);
  if (written) return written;

  const find = matcherOf(cache, sent);
  const findLoaded = () => find(getLoadedPosts(cache, sent.channelId));
  const read = async (timeout?: number) => {
    const options = { params: FIRST_PAGE, timeout };
    const { posts } = await readBeforeWrite<PostList>(
      URLS.POSTS(sent.channelId),
      options,
      MattermostFetchApi,
    );
    return find(Object.values(posts));
  };
  try {
    return await send();
  } catch (failure) {
    const isRefused = isRejectedRequest(failure);
    const post = findLoaded() ?? (isRefused ? undefined : await read(TIMEOUT).catch(() => undefined));
    if (post) return post;
    if (!isRefused) doubtful.set(name, { isLoaded: () => Boolean(findLoaded()), read });
    throw failure;
  }
}

/**
 * While there is no connection nobody knows, and the post counts as failed. Call this before the post is
 * sent: the function that it returns listens for a post that turns up later, and returns how to stop listening.
 */
export function createLatePostWatcher(cache: Cache, sent: Sent) {
  const find = matcherOf(cache, sent);
  return (onFound: () => void) =>
    watchPosts(cache, sent.channelId, (posts) => {
      const isFound = Boolean(find(posts));
      if (isFound) onFound();
      return isFound;
    });
}

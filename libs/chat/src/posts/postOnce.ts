import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import { readBeforeWrite } from '@mirvela/data/src/query/readBeforeWrite';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { MattermostFetchApi } from '../client';
import type { Cache } from '../socket/runAfterFetch';
import type { CreatePostBody, Post, PostList } from '../types';
import { URLS } from '../urls';
import { getLoadedPosts, watchLoadedPosts } from './cache';
import { FIRST_PAGE } from './getNextPage';

/** In milliseconds, after a failure. Until then she doesn't hear whether her post is there. */
const LOOKUP_TIMEOUT_MS = 4000;

type NewPost = Pick<CreatePostBody, 'channelId' | 'message' | 'rootId'>;

/** Tells a post that is about to be sent from earlier ones with the same text. Without loaded posts it finds none. */
function createPostFinder(cache: Cache, { channelId, message, rootId = '' }: NewPost) {
  const existingPosts = getLoadedPosts(cache, channelId);
  if (!existingPosts) return () => undefined;
  const existingIds = new Set(existingPosts.map(({ id }) => id));
  // Older pages may be loaded meanwhile.
  const latestTimestamp = Math.max(0, ...existingPosts.map(({ createAt }) => createAt));
  const { userId } = mattermostAuthSelector(store.getState());
  return (posts: Post[] = []) =>
    posts.find(
      (post) =>
        post.createAt >= latestTimestamp &&
        !existingIds.has(post.id) &&
        post.userId === userId &&
        post.message === message &&
        post.rootId === rootId,
    );
}

type UnconfirmedPost = { isLoaded: () => boolean; fetchPost: () => Promise<Post | undefined> };

/** The posts of which nobody knows whether they were written, and how to find out. */
const unconfirmedPosts = new Map<string, UnconfirmedPost>();

const getPostKey = ({ channelId, message, rootId = '' }: NewPost) =>
  JSON.stringify([channelId, rootId, message]);

/**
 * Sends a post once. One whose answer was lost may have been written all the same: it is found by its event or by
 * reading the newest posts, after the failure or else before she sends the same again. Until that is known it isn't.
 */
export async function postOnce(cache: Cache, newPost: NewPost, send: () => Promise<Post>): Promise<Post> {
  const key = getPostKey(newPost);
  const unconfirmedPost = unconfirmedPosts.get(key);
  // Where she sees the earlier one, she means another.
  const savedPost = unconfirmedPost?.isLoaded() ? undefined : await unconfirmedPost?.fetchPost();
  unconfirmedPosts.delete(key);
  if (savedPost) return savedPost;

  const findPost = createPostFinder(cache, newPost);
  const findLoadedPost = () => findPost(getLoadedPosts(cache, newPost.channelId));
  const fetchPost = async (timeout?: number) => {
    const options = { params: FIRST_PAGE, timeout };
    const { posts } = await readBeforeWrite<PostList>(
      URLS.POSTS(newPost.channelId),
      options,
      MattermostFetchApi,
    );
    return findPost(Object.values(posts));
  };
  try {
    return await send();
  } catch (error) {
    const isRejected = isRejectedRequest(error);
    const post =
      findLoadedPost() ??
      (isRejected ? undefined : await fetchPost(LOOKUP_TIMEOUT_MS).catch(() => undefined));
    if (post) return post;
    if (!isRejected) unconfirmedPosts.set(key, { isLoaded: () => Boolean(findLoadedPost()), fetchPost });
    throw error;
  }
}

/**
 * While there is no connection nobody knows, and the post counts as failed. Call this before the post is
 * sent: the function that it returns listens for a post that turns up later, and returns how to stop listening.
 */
export function createLatePostWatcher(cache: Cache, newPost: NewPost) {
  const find = createPostFinder(cache, newPost);
  return (onFound: () => void) =>
    watchLoadedPosts(cache, newPost.channelId, (posts) => {
      const isFound = Boolean(find(posts));
      if (isFound) onFound();
      return isFound;
    });
}

import { isRejectedRequest } from '@mirvela/data/src/errors/errors';
import { readBeforeWrite } from '@mirvela/data/src/query/readBeforeWrite';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { MattermostFetchApi } from '../client';
import type { Cache } from '../socket/runAfterFetch';
import type { CreatePostBody, Post, PostList } from '../types';
import { URLS } from '../urls';
import { getLoadedPosts, watchLoadedPosts } from './cache';
import { FIRST_PAGE } from './getNextPage';

/** How long to search for the post after an error. The message stays in the "sending" state during this time. */
const LOOKUP_TIMEOUT_MS = 4000;

type NewPost = Pick<CreatePostBody, 'channelId' | 'message' | 'rootId'>;

/**
 * Returns a function that finds the new post in a list. Call this before sending, because it remembers the existing
 * posts: they may have the same text. Without loaded posts, it finds nothing.
 */
function createPostFinder(cache: Cache, { channelId, message, rootId = '' }: NewPost) {
  const existingPosts = getLoadedPosts(cache, channelId);
  if (!existingPosts) return () => undefined;
  const existingIds = new Set(existingPosts.map(({ id }) => id));
  // While the message is being sent, older pages may be loaded. Their posts are not in `existingIds`, but they have an
  // earlier timestamp.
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

/** `isLoaded` checks the cached posts, `fetchPost` checks the server. */
type UnconfirmedPost = { isLoaded: () => boolean; fetchPost: () => Promise<Post | undefined> };

/** Posts whose request failed without a clear result: the server may have saved them. Each entry can check that. */
const unconfirmedPosts = new Map<string, UnconfirmedPost>();

const getPostKey = ({ channelId, message, rootId = '' }: NewPost) =>
  JSON.stringify([channelId, rootId, message]);

/**
 * Sends a post without creating duplicates. If the response is lost, the server may still have saved the post. So this
 * searches for the post after an error, and again before the user sends the same text a second time.
 */
export async function postOnce(cache: Cache, newPost: NewPost, send: () => Promise<Post>): Promise<Post> {
  const key = getPostKey(newPost);
  const unconfirmedPost = unconfirmedPosts.get(key);
  // If the earlier post is already visible in the chat, the user wants to send the same text again.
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
 * Detects posts that were saved although sending them seemed to fail, for example because the connection was lost. Call
 * this before the post is sent. The returned function starts listening for the post, and returns a function that stops
 * listening.
 */
export function createLatePostWatcher(cache: Cache, newPost: NewPost) {
  const findPost = createPostFinder(cache, newPost);
  return (onFound: () => void) =>
    watchLoadedPosts(cache, newPost.channelId, (posts) => {
      const isFound = Boolean(findPost(posts));
      if (isFound) onFound();
      return isFound;
    });
}

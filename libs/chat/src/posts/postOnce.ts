import {
  createWithoutDuplicates,
  type SavedRecordFinder,
} from '@mirvela/data/src/query/createWithoutDuplicates';
import { fetchLatest } from '@mirvela/data/src/query/fetchLatest';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { MattermostFetchApi } from '../client';
import type { QueryCacheAccess } from '../socket/runAfterFetch';
import type { CreatePostBody, Post, PostPage } from '../types';
import { URLS } from '../urls';
import { getLoadedPosts, watchLoadedPosts } from './cache';
import { FIRST_PAGE } from './getNextPage';

type NewPost = Pick<CreatePostBody, 'channelId' | 'message' | 'rootId'>;

/**
 * Returns a function that finds the new post in a list. Call this before sending, because it remembers the existing
 * posts: they may have the same text. Without loaded posts, it finds nothing.
 */
function createSentPostFinder(cache: QueryCacheAccess, { channelId, message, rootId = '' }: NewPost) {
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

/** For each post whose response was lost: finds out whether the server has saved the post. */
const unconfirmedPostFinders = new Map<string, SavedRecordFinder<Post>>();

/** Sends a post without creating duplicates, even if the response is lost. */
export const postOnce = (cache: QueryCacheAccess, newPost: NewPost, send: () => Promise<Post>) =>
  createWithoutDuplicates({
    key: JSON.stringify([newPost.channelId, newPost.rootId ?? '', newPost.message]),
    unconfirmedRecordFinders: unconfirmedPostFinders,
    send,
    createRecordFinder() {
      const findPost = createSentPostFinder(cache, newPost);
      return {
        findInLoadedRecords: () => findPost(getLoadedPosts(cache, newPost.channelId)),
        async findOnServer(timeout) {
          const options = { params: FIRST_PAGE, timeout };
          const url = URLS.POSTS(newPost.channelId);
          const { posts } = await fetchLatest<PostPage>(url, options, MattermostFetchApi);
          return findPost(Object.values(posts));
        },
      };
    },
  });

/**
 * Detects a post that was saved although sending it seemed to fail, for example because the connection was lost.
 * 1. Call this before sending, because it remembers the existing posts.
 * 2. If sending fails, call the returned function. It calls `onFound` when the post appears.
 * 3. To stop watching, call the function that step 2 returned.
 */
export function prepareSavedPostWatcher(cache: QueryCacheAccess, newPost: NewPost) {
  const findPost = createSentPostFinder(cache, newPost);
  return (onFound: () => void) =>
    watchLoadedPosts(cache, newPost.channelId, (posts) => {
      const isFound = Boolean(findPost(posts));
      if (isFound) onFound();
      return isFound;
    });
}

import type { Reply } from '@mirvela/data/src/query/types';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import type { InfiniteData } from '@tanstack/react-query';
import { isAxiosError } from 'axios';
import { MattermostFetchApi } from '../client';
import type { Cache } from '../socket/whenRead';
import type { CreatePostBody, Post, PostList } from '../types';
import { URLS } from '../urls';
import { postsKey } from './cache';
import { FIRST_PAGE } from './paging';

/** So long she waits to hear whether her post is there. */
const PATIENCE = 4000;

const loadedPosts = ({ queryClient }: Cache, channelId: string) =>
  queryClient
    .getQueryData<InfiniteData<Reply<PostList>>>(postsKey(channelId))
    ?.pages.flatMap(({ data }) => Object.values(data.posts));

/**
 * A post whose answer was lost may have been written all the same. Asked before it is sent, this gives the means to
 * find it afterwards: by its event, or by reading the newest posts.
 */
export function watchFor(cache: Cache, { channelId, message, rootId = '' }: CreatePostBody) {
  const known = loadedPosts(cache, channelId)?.map(({ id }) => id);
  const { userId } = mattermostAuthSelector(store.getState());
  const find = (posts: Post[] = []) =>
    posts.find(
      (post) =>
        !known?.includes(post.id) &&
        post.userId === userId &&
        post.message === message &&
        post.rootId === rootId,
    );

  return async (failure: unknown): Promise<Post | undefined> => {
    // Without a list from before, an older post of the same words would pass for it.
    if (!known) return undefined;
    const post = find(loadedPosts(cache, channelId));
    if (post || (isAxiosError(failure) && failure.response)) return post;
    const options = { params: FIRST_PAGE, timeout: PATIENCE };
    return MattermostFetchApi.instance.get<PostList>(URLS.POSTS(channelId), options).then(
      ({ data }) => find(Object.values(data.posts)),
      () => undefined,
    );
  };
}

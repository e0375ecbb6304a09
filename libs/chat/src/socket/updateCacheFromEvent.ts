import type { QueryKey } from '@mirvela/data/src/query/types';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { VISIT_KEY_PREFIX, VISIT_QUERY_KEYS } from '@mirvela/data/src/telehealth/reservation';
import {
  addToPostCount,
  CHANNELS_KEY,
  type Channel,
  type ChannelMember,
  MEMBERS_KEY,
} from '../channels/cache';
import { countUnreadPosts } from '../channels/countUnreadPosts';
import { MattermostFetchApi } from '../client';
import { getLoadedPosts, getPostsKey, removePost, upsertPost } from '../posts/cache';
import type { Post } from '../types';
import { URLS } from '../urls';
import {
  CHAT_STARTED_MESSAGE,
  isPayloadPost,
  parseEventData,
  type SocketMessage,
  WebsocketEvents,
} from './events';
import { type QueryCacheAccess, runAfterFetch } from './runAfterFetch';

function refetchQueries(cache: QueryCacheAccess, queryKeys: QueryKey[]) {
  const { queryClient } = cache;
  for (const queryKey of queryKeys) {
    // `invalidateQueries` doesn't restart a query's first fetch. That fetch may return outdated data, so refetch
    // when it has finished.
    for (const { queryKey: pendingQueryKey, state } of queryClient.getQueryCache().findAll({ queryKey }))
      if (!state.data)
        runAfterFetch(cache, pendingQueryKey, () =>
          queryClient.invalidateQueries({ queryKey: pendingQueryKey }),
        );
    queryClient.invalidateQueries({ queryKey });
  }
}

/** Returns true only if the counts are loaded and the channel has no unread posts. */
function isChannelRead(cache: QueryCacheAccess, channelId: string) {
  const { unreadMessages: unreadVisitCount, unreadCountInChannel: getUnreadCount } = countUnreadPosts(
    cache.getQueryData<Channel[]>(CHANNELS_KEY),
    cache.getQueryData<ChannelMember[]>(MEMBERS_KEY),
  );
  return unreadVisitCount !== undefined && !getUnreadCount(channelId);
}

function addNewPostToCache(cache: QueryCacheAccess, post: Post) {
  const { channelId, rootId } = post;
  upsertPost(cache, post);
  // The event contains the reply without the post that it quotes. Refetch the list, which contains both.
  if (rootId && getLoadedPosts(cache, channelId)?.every(({ id }) => id !== rootId))
    cache.queryClient.invalidateQueries({ queryKey: getPostsKey(channelId) });
  if (post.message === CHAT_STARTED_MESSAGE) refetchQueries(cache, VISIT_QUERY_KEYS);
  if (post.type || post.userId === mattermostAuthSelector(store.getState()).userId) return;
  const isCallRecordOrStart = post.message === CHAT_STARTED_MESSAGE || isPayloadPost(post);
  if (!isCallRecordOrStart) addToPostCount(cache, channelId);
  // Call records and the start of a visit don't count as unread, so mark them as read on the server. Only do this if
  // the channel has no other unread posts, because the server marks all earlier posts as read, too. Ignore errors: the
  // user didn't start this request.
  else if (isChannelRead(cache, channelId))
    MattermostFetchApi.instance.post(URLS.VIEW_CHANNEL, { channelId }).catch(() => undefined);
}

/** Updates the query cache after a WebSocket event: the loaded posts, the unread counts and the visits. */
export function updateCacheFromEvent(cache: QueryCacheAccess, { event, data }: SocketMessage) {
  if (event === WebsocketEvents.CHANNEL_MEMBER_UPDATED) return refetchQueries(cache, [VISIT_KEY_PREFIX]);
  const post = parseEventData<Post>(data.post);
  if (!post) return;
  if (event === WebsocketEvents.POSTED) addNewPostToCache(cache, post);
  else removePost(cache, getPostsKey(post.channelId), post.id);
}

/** Refetches everything that lost events may have changed. */
export const refetchAfterMissedEvents = (cache: QueryCacheAccess) =>
  refetchQueries(cache, [CHANNELS_KEY, MEMBERS_KEY, [URLS.CHAT], VISIT_KEY_PREFIX]);

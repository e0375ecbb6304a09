import type { QueryKey } from '@mirvela/data/src/query/types';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { VISIT_KEY_PREFIX, VISIT_RELATED_KEYS } from '@mirvela/data/src/telehealth/reservation';
import {
  CHANNELS_KEY,
  type Channel,
  type ChannelMember,
  MEMBERS_KEY,
  updatePostCount,
} from '../channels/cache';
import { countUnread } from '../channels/countUnread';
import { MattermostFetchApi } from '../client';
import { getLoadedPosts, getPostsKey, removePost, upsertPost } from '../posts/cache';
import type { Post } from '../types';
import { URLS } from '../urls';
import { CHAT_STARTED, isPayloadPost, parseEventData, type SocketMessage, WebsocketEvents } from './events';
import { type Cache, runAfterFetch } from './runAfterFetch';

function refetchQueries(cache: Cache, keys: QueryKey[]) {
  const { queryClient } = cache;
  for (const queryKey of keys) {
    // A first fetch is waited for, not cancelled. What it brings may be stale by then.
    for (const { queryKey: pendingQueryKey, state } of queryClient.getQueryCache().findAll({ queryKey }))
      if (!state.data)
        runAfterFetch(cache, pendingQueryKey, () =>
          queryClient.invalidateQueries({ queryKey: pendingQueryKey }),
        );
    queryClient.invalidateQueries({ queryKey });
  }
}

/** Whether it is known that nothing in a channel waits for her. */
function isChannelRead(cache: Cache, channelId: string) {
  const { unreadMessages, unreadCountInChannel } = countUnread(
    cache.getQueryData<Channel[]>(CHANNELS_KEY),
    cache.getQueryData<ChannelMember[]>(MEMBERS_KEY),
  );
  return unreadMessages !== undefined && !unreadCountInChannel(channelId);
}

function applyPosted(cache: Cache, post: Post) {
  const { channelId, rootId } = post;
  upsertPost(cache, post);
  // An event brings the answer alone. The list also has what it quotes, however old that is.
  if (rootId && getLoadedPosts(cache, channelId)?.every(({ id }) => id !== rootId))
    cache.queryClient.invalidateQueries({ queryKey: getPostsKey(channelId) });
  if (post.message === CHAT_STARTED) refetchQueries(cache, VISIT_RELATED_KEYS);
  if (post.type || post.userId === mattermostAuthSelector(store.getState()).userId) return;
  if (post.message !== CHAT_STARTED && !isPayloadPost(post)) updatePostCount(cache, channelId);
  // Nobody has to read these. The server would take all that came before for read, too. She hasn't asked for it, so she
  // isn't told when it fails.
  else if (isChannelRead(cache, channelId))
    MattermostFetchApi.instance.post(URLS.VIEW_CHANNEL, { channelId }).catch(() => undefined);
}

/** Brings the cache up to date with an event: the posts that are loaded, how many are unread, how far a visit is. */
export function applyEvent(cache: Cache, { event, data }: SocketMessage) {
  if (event === WebsocketEvents.CHANNEL_MEMBER_UPDATED) return refetchQueries(cache, [VISIT_KEY_PREFIX]);
  const post = parseEventData<Post>(data.post);
  if (!post) return;
  if (event === WebsocketEvents.POSTED) applyPosted(cache, post);
  else removePost(cache, getPostsKey(post.channelId), post.id);
}

/** Refetches all that missed events may have changed. */
export const refetchAfterMissedEvents = (cache: Cache) =>
  refetchQueries(cache, [CHANNELS_KEY, MEMBERS_KEY, [URLS.CHAT], VISIT_KEY_PREFIX]);

import type { QueryKey } from '@mirvela/data/src/query/types';
import { mattermostAuthSelector, store } from '@mirvela/data/src/store/store';
import { VISIT_KEY, VISIT_KEYS } from '@mirvela/data/src/telehealth/reservation';
import { CHANNELS_KEY, countPost, MEMBERS_KEY } from '../channels/cache';
import { MattermostFetchApi } from '../client';
import { dropPost, loadedPosts, postsKey, putPost } from '../posts/cache';
import type { Post } from '../types';
import { URLS } from '../urls';
import { CHAT_STARTED, isPayloadPost, readText, type SocketMessage, WebsocketEvents } from './events';
import { type Cache, whenRead } from './whenRead';

function readAnew(cache: Cache, keys: QueryKey[]) {
  const { queryClient } = cache;
  for (const queryKey of keys) {
    // A first answer that is on its way is waited for, not asked for anew. It may be older than what has happened.
    for (const { queryKey: first, state } of queryClient.getQueryCache().findAll({ queryKey }))
      if (!state.data) whenRead(cache, first, () => queryClient.invalidateQueries({ queryKey: first }));
    queryClient.invalidateQueries({ queryKey });
  }
}

function posted(cache: Cache, post: Post) {
  const { channelId, rootId } = post;
  putPost(cache, post);
  // An event brings the answer alone. The list also has what it quotes, however old that is.
  if (rootId && loadedPosts(cache, channelId)?.every(({ id }) => id !== rootId))
    cache.queryClient.invalidateQueries({ queryKey: postsKey(channelId) });
  if (post.message === CHAT_STARTED) readAnew(cache, VISIT_KEYS);
  if (post.type || post.userId === mattermostAuthSelector(store.getState()).userId) return;
  if (post.message !== CHAT_STARTED && !isPayloadPost(post)) countPost(cache, channelId);
  // Nobody has to read these. She hasn't asked for it, so she isn't told when it fails.
  else MattermostFetchApi.instance.post(URLS.VIEW_CHANNEL, { channelId }).catch(() => undefined);
}

/** What an event changes wherever she is: the posts that are loaded, how many are unread, how far a visit is. */
export function follow(cache: Cache, { event, data }: SocketMessage) {
  if (event === WebsocketEvents.CHANNEL_MEMBER_UPDATED) return readAnew(cache, [VISIT_KEY]);
  const post = readText<Post>(data.post);
  if (!post) return;
  if (event === WebsocketEvents.POSTED) posted(cache, post);
  else dropPost(cache, postsKey(post.channelId), post.id);
}

/** Reads again all that the missed events may have changed. */
export const catchUp = (cache: Cache) => readAnew(cache, [CHANNELS_KEY, MEMBERS_KEY, [URLS.CHAT], VISIT_KEY]);

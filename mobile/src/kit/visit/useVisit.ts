/*
 * Starts the chat session and joins two queries: the visit found by code yields the channel, and
 * the channel yields the posts.
 */
import { useChannelPosts } from '@mirvela/chat/src/posts/posts';
import { useMattermost } from '@mirvela/chat/src/session';
import { useReservationDetail } from '@mirvela/data/src/telehealth/reservation';
import { useEffect } from 'react';

/** Signs in to the chat server and reads a visit and its posts. */
export function useVisit(code: string) {
  const { me, initializeFetchApi, initializeWSM } = useMattermost();
  useEffect(() => {
    // The catch keeps a failed start from becoming an unhandled rejection.
    initializeFetchApi().catch(() => undefined);
  }, [initializeFetchApi]);
  // Waits for the token and runs again if it changes.
  useEffect(() => {
    if (me.token) initializeWSM();
  }, [me.token, initializeWSM]);
  const { data: visit } = useReservationDetail(code);
  // Until the visit has loaded, channelId is '' and status undefined.
  const { channelId = '', status } = visit?.session ?? {};
  const { data: posts } = useChannelPosts(channelId, Boolean(me.token));
  return { userId: me.userId, visit, channelId, status, posts };
}

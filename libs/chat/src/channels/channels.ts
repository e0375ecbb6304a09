import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { mattermostAuthSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { useMemo } from 'react';
import { URLS } from '../urls';
import {
  addToPostCount,
  CHANNELS_KEY,
  type Channel,
  type ChannelMember,
  invalidateChannels,
  MEMBERS_KEY,
  markPostsAsRead,
} from './cache';
import { countUnreadPosts } from './countUnreadPosts';

/** Imports the client dynamically: the tab bar uses this file at the app start, when the client is not loaded yet. */
const getChatClient = async () => (await import('../client')).MattermostFetchApi.instance;

export const useMattermostChannels = (enabled = true, hidesErrorToast = true) =>
  useFetchApiQuery<Channel[]>({
    queryKey: CHANNELS_KEY,
    requiresList: true,
    queryFn: async () => (await getChatClient()).get(URLS.CHANNELS),
    enabled,
    silent: hidesErrorToast,
  });

export const useMattermostChannelMembers = (enabled = true, hidesErrorToast = true) =>
  useFetchApiQuery<ChannelMember[]>({
    queryKey: MEMBERS_KEY,
    requiresList: true,
    queryFn: async () => (await getChatClient()).get(URLS.CHANNEL_MEMBERS),
    enabled,
    silent: hidesErrorToast,
  });

export function useInvalidateMattermostChannelsAndMembers() {
  const cache = useQueryClient();
  return useMemo(() => ({ invalidate: () => invalidateChannels(cache) }), [cache]);
}

export function useUpdateMattermostChannel() {
  const cache = useQueryClient();
  const addToCachedPostCount = (channelId: string, addedCount?: number) =>
    addToPostCount(cache, channelId, addedCount);
  return { callback: addToCachedPostCount };
}

/** Returns a function that marks posts of a channel as read in the cache. Without a count, it marks all posts. */
export function useUpdateMattermostChannelMember() {
  const cache = useQueryClient();
  const markAsRead = (channelId: string, newlyReadCount?: number) =>
    markPostsAsRead(cache, channelId, newlyReadCount);
  return { callback: markAsRead };
}

/** Reports to the chat server that the user has opened a channel, and marks its posts as read in the cache. */
export function useViewChannelMutation(onSuccess?: () => void) {
  const cache = useQueryClient();
  return useFetchApiMutation({
    mutationFn: async (body: { channelId: string }) => (await getChatClient()).post(URLS.VIEW_CHANNEL, body),
    onSuccess(_response, { channelId }) {
      markPostsAsRead(cache, channelId);
      onSuccess?.();
    },
  });
}

/**
 * Returns the number of visits with unread posts, and the number of unread posts of each visit. Counts all posts, not
 * only mentions. Sends no requests until the user is signed in to the chat.
 */
export function useMattermostMentionCounts(enabled = true) {
  const { token } = useAppSelector(mattermostAuthSelector);
  const canFetch = enabled && Boolean(token);
  const { data: channels } = useMattermostChannels(canFetch);
  const { data: members } = useMattermostChannelMembers(canFetch);
  return useMemo(() => countUnreadPosts(channels, members), [channels, members]);
}

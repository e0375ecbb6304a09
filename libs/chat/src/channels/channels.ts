import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { mattermostAuthSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { useMemo } from 'react';
import { URLS } from '../urls';
import {
  CHANNELS_KEY,
  type Channel,
  type ChannelMember,
  invalidateChannels,
  MEMBERS_KEY,
  markPostsAsSeen,
  updatePostCount,
} from './cache';
import { countUnread } from './countUnread';

/** Imports the client dynamically: the tab bar uses this file at the app start, when the client is not loaded yet. */
const getChatClient = async () => (await import('../client')).MattermostFetchApi.instance;

export const useMattermostChannels = (enabled = true, silent = true) =>
  useFetchApiQuery<Channel[]>({
    queryKey: CHANNELS_KEY,
    isList: true,
    queryFn: async () => (await getChatClient()).get(URLS.CHANNELS),
    enabled,
    silent,
  });

export const useMattermostChannelMembers = (enabled = true, silent = true) =>
  useFetchApiQuery<ChannelMember[]>({
    queryKey: MEMBERS_KEY,
    isList: true,
    queryFn: async () => (await getChatClient()).get(URLS.CHANNEL_MEMBERS),
    enabled,
    silent,
  });

export function useInvalidateMattermostChannelsAndMembers() {
  const cache = useQueryClient();
  return useMemo(() => ({ invalidate: () => invalidateChannels(cache) }), [cache]);
}

export function useUpdateMattermostChannel() {
  const cache = useQueryClient();
  return {
    callback: (channelId: string, delta?: number) => updatePostCount(cache, channelId, delta),
  };
}

/** Its `callback` marks `delta` more posts as read. Without `delta`, it marks the whole channel as read. */
export function useUpdateMattermostChannelMember() {
  const cache = useQueryClient();
  return {
    callback: (channelId: string, delta?: number) => markPostsAsSeen(cache, channelId, delta),
  };
}

/** Reports to the chat server that the user has opened a channel, and marks its posts as read in the cache. */
export function useViewChannelMutation(onSuccess?: () => void) {
  const cache = useQueryClient();
  return useFetchApiMutation({
    mutationFn: async (body: { channelId: string }) => (await getChatClient()).post(URLS.VIEW_CHANNEL, body),
    onSuccess(_response, { channelId }) {
      markPostsAsSeen(cache, channelId);
      onSuccess?.();
    },
  });
}

/** Returns the unread counts of the user's visits. Sends no requests until the user is signed in to the chat. */
export function useMattermostMentionCounts(enabled = true) {
  const { token } = useAppSelector(mattermostAuthSelector);
  const canFetch = enabled && Boolean(token);
  const { data: channels } = useMattermostChannels(canFetch);
  const { data: members } = useMattermostChannelMembers(canFetch);
  return useMemo(() => countUnread(channels, members), [channels, members]);
}

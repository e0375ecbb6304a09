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

/** The tabs show a count from the start on, the client comes later. */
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

/** Without a number the channel counts as read. */
export function useUpdateMattermostChannelMember() {
  const cache = useQueryClient();
  return {
    callback: (channelId: string, delta?: number) => markPostsAsSeen(cache, channelId, delta),
  };
}

/** Tells the chat server that she has seen a channel, and counts it as read here. */
export function useViewChannelMutation(onSuccess?: () => void) {
  const cache = useQueryClient();
  return useFetchApiMutation({
    mutationFn: async (body: { channelId: string }) => (await getChatClient()).post(URLS.VIEW_CHANNEL, body),
    onSuccess(_reply, { channelId }) {
      markPostsAsSeen(cache, channelId);
      onSuccess?.();
    },
  });
}

/** What she hasn't read yet. Asks for nothing before the chat knows her. */
export function useMattermostMentionCounts(enabled = true) {
  const { token } = useAppSelector(mattermostAuthSelector);
  const isSignedIn = enabled && Boolean(token);
  const { data: channels } = useMattermostChannels(isSignedIn);
  const { data: members } = useMattermostChannelMembers(isSignedIn);
  return useMemo(() => countUnread(channels, members), [channels, members]);
}

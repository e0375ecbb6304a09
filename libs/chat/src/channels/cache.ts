import type { QueryKey } from '@mirvela/data/src/query/types';
import { type Cache, runAfterFetch } from '../socket/runAfterFetch';
import { URLS } from '../urls';

export type Channel = {
  id: string;
  /** The code of its visit, in small letters. */
  name: string;
  /** "P" is a private one: each visit has its own. */
  type: string;
  totalMsgCount: number;
};

export type ChannelMember = {
  channelId: string;
  /** How many posts the channel had when the user last saw it. */
  msgCount: number;
};

export const CHANNELS_KEY = [URLS.CHANNELS];
export const MEMBERS_KEY = [URLS.CHANNEL_MEMBERS];

export const invalidateChannels = ({ queryClient }: Cache) =>
  Promise.all([CHANNELS_KEY, MEMBERS_KEY].map((queryKey) => queryClient.invalidateQueries({ queryKey })));

/** Nobody knows whether a fetch in flight has already counted what has just happened. */
const invalidateAfterFetch = (cache: Cache, queryKey: QueryKey) =>
  runAfterFetch(cache, queryKey, () => invalidateChannels(cache));

/** Counts a post that has come, or with a negative number one that has gone. */
export function updatePostCount(cache: Cache, channelId: string, delta = 1) {
  cache.setQueryData<Channel[]>(CHANNELS_KEY, (channels) => {
    const channel = channels.find(({ id }) => id === channelId);
    if (channel && channel.totalMsgCount + delta >= 0) channel.totalMsgCount += delta;
  });
  invalidateAfterFetch(cache, CHANNELS_KEY);
}

/** Counts posts as seen: some, or without a number all there are. */
export function markPostsAsSeen(cache: Cache, channelId: string, delta = 0) {
  const channel = cache.getQueryData<Channel[]>(CHANNELS_KEY)?.find(({ id }) => id === channelId);
  cache.setQueryData<ChannelMember[]>(MEMBERS_KEY, (members) => {
    const member = members.find((item) => item.channelId === channelId);
    if (!member) return;
    if (delta) member.msgCount += delta;
    else if (channel) member.msgCount = channel.totalMsgCount;
  });
  invalidateAfterFetch(cache, MEMBERS_KEY);
}

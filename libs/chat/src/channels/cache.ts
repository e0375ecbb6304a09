import type { QueryKey } from '@mirvela/data/src/query/types';
import { type QueryCacheAccess, runAfterFetch } from '../socket/runAfterFetch';
import { URLS } from '../urls';

export type Channel = {
  id: string;
  /** The code of the visit to which the channel belongs, in lower case. */
  name: string;
  /** "P" for a private channel. Each visit has its own private channel. */
  type: string;
  totalMsgCount: number;
};

export type ChannelMember = {
  channelId: string;
  /**
   * The number of posts that the user has read. The unread posts are the channel's `totalMsgCount` minus this number.
   */
  msgCount: number;
};

export const CHANNELS_KEY = [URLS.CHANNELS];
export const MEMBERS_KEY = [URLS.CHANNEL_MEMBERS];

export const invalidateChannels = ({ queryClient }: QueryCacheAccess) =>
  Promise.all([CHANNELS_KEY, MEMBERS_KEY].map((queryKey) => queryClient.invalidateQueries({ queryKey })));

/** The response of a running fetch may not include the latest change, so fetch the counts again after it. */
const refetchCountsAfterFetch = (cache: QueryCacheAccess, queryKey: QueryKey) =>
  runAfterFetch(cache, queryKey, () => invalidateChannels(cache));

/** Adds new posts to the post count of a channel. `addedCount` is negative for deleted posts. */
export function addToPostCount(cache: QueryCacheAccess, channelId: string, addedCount = 1) {
  cache.setQueryData<Channel[]>(CHANNELS_KEY, (channels) => {
    const channel = channels.find(({ id }) => id === channelId);
    if (channel && channel.totalMsgCount + addedCount >= 0) channel.totalMsgCount += addedCount;
  });
  refetchCountsAfterFetch(cache, CHANNELS_KEY);
}

/** Marks `newlyReadCount` more posts as read, or the whole channel if it is 0. */
export function markPostsAsRead(cache: QueryCacheAccess, channelId: string, newlyReadCount = 0) {
  const channel = cache.getQueryData<Channel[]>(CHANNELS_KEY)?.find(({ id }) => id === channelId);
  cache.setQueryData<ChannelMember[]>(MEMBERS_KEY, (members) => {
    const member = members.find((item) => item.channelId === channelId);
    if (!member) return;
    if (newlyReadCount) member.msgCount += newlyReadCount;
    else if (channel) member.msgCount = channel.totalMsgCount;
  });
  refetchCountsAfterFetch(cache, MEMBERS_KEY);
}

import type { Channel, ChannelMember } from './cache';

/**
 * An empty response can be an object instead of an array. Ignore it, because an error here would break the tab bar,
 * which shows the unread count.
 */
const toArrayOrUndefined = <Item>(response?: Item[]) => (Array.isArray(response) ? response : undefined);

/**
 * Counts the unread posts in the user's private channels. Each visit has one. Until both lists are loaded,
 * `unreadMessages` is undefined.
 */
export function countUnreadPosts(channelsResponse?: Channel[], membersResponse?: ChannelMember[]) {
  const channels = toArrayOrUndefined(channelsResponse);
  const members = toArrayOrUndefined(membersResponse);
  const totalCountByChannel = new Map(
    channels?.flatMap(({ id, type, totalMsgCount }) => (type === 'P' ? [[id, totalMsgCount] as const] : [])),
  );
  const unreadCountByChannel = new Map(
    members?.map(({ channelId, msgCount: readCount }) => [
      channelId,
      Math.max(0, (totalCountByChannel.get(channelId) ?? 0) - readCount),
    ]),
  );
  const unreadVisitCount = [...unreadCountByChannel.values()].filter(Boolean).length;
  return {
    /** The number of visits with unread posts, not the number of posts. */
    unreadMessages: channels && members && unreadVisitCount,
    unreadCountInChannel: (channelId = '') => unreadCountByChannel.get(channelId) ?? 0,
  };
}

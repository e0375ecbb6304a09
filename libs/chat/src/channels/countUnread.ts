import type { Channel, ChannelMember } from './cache';

/** An empty answer arrives as a record. The tabs count from the start on, and must stand whatever the chat says. */
const toArray = <Item>(response?: Item[]) => (Array.isArray(response) ? response : undefined);

/** What is unread in her visits. There is no number before both lists are known. */
export function countUnread(channelsResponse?: Channel[], membersResponse?: ChannelMember[]) {
  const channels = toArray(channelsResponse);
  const members = toArray(membersResponse);
  const totalCountByChannel = new Map(
    channels?.flatMap(({ id, type, totalMsgCount }) => (type === 'P' ? [[id, totalMsgCount] as const] : [])),
  );
  const unreadCountByChannel = new Map(
    members?.map(({ channelId, msgCount }) => [
      channelId,
      Math.max(0, (totalCountByChannel.get(channelId) ?? 0) - msgCount),
    ]),
  );
  return {
    /** How many visits have posts that she hasn't seen. */
    unreadMessages: channels && members && [...unreadCountByChannel.values()].filter(Boolean).length,
    unreadCountInChannel: (channelId = '') => unreadCountByChannel.get(channelId) ?? 0,
  };
}

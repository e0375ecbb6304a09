import type { Channel, ChannelMember } from './cache';

/** What is unread in her visits. There is no number before both lists are known. */
export function countUnread(channels?: Channel[], members?: ChannelMember[]) {
  const totals = new Map(
    channels?.flatMap(({ id, type, totalMsgCount }) => (type === 'P' ? [[id, totalMsgCount] as const] : [])),
  );
  const unread = new Map(
    members?.map(({ channelId, msgCount }) => [
      channelId,
      Math.max(0, (totals.get(channelId) ?? 0) - msgCount),
    ]),
  );
  return {
    /** How many visits have posts that she hasn't seen. */
    unreadMessages: channels && members && [...unread.values()].filter(Boolean).length,
    unreadCountInChannel: (channelId = '') => unread.get(channelId) ?? 0,
  };
}

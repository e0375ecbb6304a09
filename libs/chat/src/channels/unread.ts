import type { Channel, ChannelMember } from './cache';

/** An empty answer arrives as a record. The tabs count from the start on, and must stand whatever the chat says. */
const listIn = <Item>(answer?: Item[]) => (Array.isArray(answer) ? answer : undefined);

/** What is unread in her visits. There is no number before both lists are known. */
export function countUnread(channelsAnswer?: Channel[], membersAnswer?: ChannelMember[]) {
  const channels = listIn(channelsAnswer);
  const members = listIn(membersAnswer);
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

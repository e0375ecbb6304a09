import type { Gateway } from './gateway.ts';

/**
 * Simulates an event in the chat of a visit: the doctor writes, calls or deletes a post, or the connection is lost.
 * The gateway's control "POST chat" lists the possible events. For a message or a call, returns the new post.
 */
export const simulateChatEvent = (gateway: Gateway, event: object) =>
  gateway.callControl<{ id: string }>('POST', 'chat', event);

export const countChatConnections = async (gateway: Gateway) =>
  (await gateway.callControl<{ sockets: number }>('GET', 'chat')).sockets;

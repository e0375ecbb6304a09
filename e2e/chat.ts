import type { Gateway } from './gateway.ts';

/**
 * Simulates an event in the chat of a visit: the doctor writes, calls or deletes a post, or the connection is lost.
 * The gateway's control "POST chat" lists the possible bodies. For a message or a call it returns the new post.
 */
export const simulateChatEvent = (gateway: Gateway, body: object) =>
  gateway.callControl<{ id: string }>('POST', 'chat', body);

export const countChatConnections = async (gateway: Gateway) =>
  (await gateway.callControl<{ sockets: number }>('GET', 'chat')).sockets;

import type { Gateway } from './gateway.ts';

/**
 * Simulates an event in the chat of a visit: the doctor sends a message, deletes one or calls the user, or the
 * connection is lost. The gateway's control "POST chat" lists the possible events. For a message or a phone call,
 * returns the new post.
 */
export const simulateChatEvent = (gateway: Gateway, event: object) =>
  gateway.callControlApi<{ id: string }>('POST', 'chat', event);

export const countChatConnections = async (gateway: Gateway) =>
  (await gateway.callControlApi<{ sockets: number }>('GET', 'chat')).sockets;

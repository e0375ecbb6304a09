import type { Gateway } from './gateway.ts';

/**
 * Simulates an event in the chat of a visit: the doctor sends a message, deletes one or calls the user, or the
 * connection is lost. For a message or a phone call, returns the new post. The gateway's control "POST chat" lists
 * the possible events. `{ sockets: 'mute' }` keeps the app's WebSocket open, but sends no events through it.
 */
export const simulateChatEvent = (gateway: Gateway, event: object) =>
  gateway.callControlApi<{ id: string }>('POST', 'chat', event);

export const countChatConnections = async (gateway: Gateway) =>
  (await gateway.callControlApi<{ sockets: number }>('GET', 'chat')).sockets;

import type { Gateway } from './gateway.ts';

/** Does in a visit's chat what the doctor, the server or the line would. Answers with the post, if there is one. */
export const controlChat = (gateway: Gateway, body: object) =>
  gateway.control<{ id: string }>('POST', 'chat', body);

/** How many connections the chat has. */
export const countChatConnections = async (gateway: Gateway) =>
  (await gateway.control<{ sockets: number }>('GET', 'chat')).sockets;

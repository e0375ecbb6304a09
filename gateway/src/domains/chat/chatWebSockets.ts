import type { WebSocket } from 'ws';

type SocketConnection = {
  accountId: string;
  /** The sequence number of the next event. */
  nextSequenceNumber: number;
};
type ClientMessage = { action?: string; seq?: number; data?: { token?: string } };

function parseMessage(text: string): ClientMessage {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

/** The websockets through which the chat server sends events, such as new posts, to signed-in users. */
export class ChatWebSockets {
  /** For tests of bad connections: "refuse" rejects new websockets, "mute" silently drops all events. */
  simulatedMode: 'open' | 'refuse' | 'mute' = 'open';
  private readonly connections = new Map<WebSocket, SocketConnection>();

  get size() {
    return this.connections.size;
  }

  /** Accepts a websocket. The client must send a valid token in its first message, otherwise the socket is closed. */
  acceptSocket(socket: WebSocket, findAccountIdByToken: (token?: string) => string | undefined) {
    if (this.simulatedMode === 'refuse') return socket.terminate();
    socket.on('close', () => this.connections.delete(socket));
    socket.on('message', (rawMessage) => {
      const { action, seq, data } = parseMessage(String(rawMessage));
      const respond = (responseFields: object) =>
        socket.send(JSON.stringify({ status: 'OK', seq_reply: seq, ...responseFields }));
      if (this.connections.has(socket)) return respond(action === 'ping' ? { data: { text: 'pong' } } : {});
      const accountId = action === 'authentication_challenge' ? findAccountIdByToken(data?.token) : undefined;
      if (!accountId) return socket.close();
      const connection = { accountId, nextSequenceNumber: 0 };
      this.connections.set(socket, connection);
      respond({});
      this.send(socket, connection, 'hello', {});
    });
  }

  closeAll() {
    for (const socket of this.connections.keys()) socket.terminate();
    this.connections.clear();
  }

  /** Sends an event to all websockets of an account. */
  notify(accountId: string, event: string, data: object, channelId = '') {
    for (const [socket, connection] of this.connections)
      if (connection.accountId === accountId) this.send(socket, connection, event, data, channelId);
  }

  private send(socket: WebSocket, connection: SocketConnection, event: string, data: object, channelId = '') {
    // Count dropped events, too: the app notices the gap in the sequence and fetches what it has missed.
    const { nextSequenceNumber } = connection;
    connection.nextSequenceNumber += 1;
    if (this.simulatedMode !== 'mute')
      socket.send(
        JSON.stringify({ event, data, broadcast: { channel_id: channelId }, seq: nextSequenceNumber }),
      );
  }
}

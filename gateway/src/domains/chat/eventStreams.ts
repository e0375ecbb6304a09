import type { WebSocket } from 'ws';

type EventStream = {
  accountId: string;
  /** The sequence number of the next event. */
  seq: number;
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
export class EventStreams {
  /** For tests of bad connections: "refuse" rejects new websockets, "mute" silently drops all events. */
  mode: 'open' | 'refuse' | 'mute' = 'open';
  private readonly streams = new Map<WebSocket, EventStream>();

  get size() {
    return this.streams.size;
  }

  /** Accepts a websocket. The client must send a valid token in its first message, otherwise the socket is closed. */
  accept(socket: WebSocket, findAccountIdByToken: (token?: string) => string | undefined) {
    if (this.mode === 'refuse') return socket.terminate();
    socket.on('close', () => this.streams.delete(socket));
    socket.on('message', (rawMessage) => {
      const { action, seq, data } = parseMessage(String(rawMessage));
      const respond = (responseFields: object) =>
        socket.send(JSON.stringify({ status: 'OK', seq_reply: seq, ...responseFields }));
      if (this.streams.has(socket)) return respond(action === 'ping' ? { data: { text: 'pong' } } : {});
      const accountId = action === 'authentication_challenge' ? findAccountIdByToken(data?.token) : undefined;
      if (!accountId) return socket.close();
      const stream = { accountId, seq: 0 };
      this.streams.set(socket, stream);
      respond({});
      this.send(socket, stream, 'hello', {});
    });
  }

  closeAll() {
    for (const socket of this.streams.keys()) socket.terminate();
    this.streams.clear();
  }

  /** Sends an event to all websockets of an account. */
  notify(accountId: string, event: string, data: object, channelId = '') {
    for (const [socket, stream] of this.streams)
      if (stream.accountId === accountId) this.send(socket, stream, event, data, channelId);
  }

  private send(socket: WebSocket, stream: EventStream, event: string, data: object, channelId = '') {
    // Count dropped events, too: the app notices the gap in the sequence and fetches what it has missed.
    const { seq } = stream;
    stream.seq += 1;
    if (this.mode !== 'mute')
      socket.send(JSON.stringify({ event, data, broadcast: { channel_id: channelId }, seq }));
  }
}

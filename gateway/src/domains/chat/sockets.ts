import type { WebSocket } from 'ws';

type Stream = { account: string; seq: number };
type Message = { action?: string; seq?: number; data?: { token?: string } };

function read(text: string): Message {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

/** The event streams of all who are signed in to the chat. */
export class EventStreams {
  /** Refuses connections, or swallows what they should bring. */
  mode: 'open' | 'refuse' | 'mute' = 'open';
  private readonly streams = new Map<WebSocket, Stream>();

  get size() {
    return this.streams.size;
  }

  /** Its first message must bring a token that still counts. */
  accept(socket: WebSocket, accountOf: (token?: string) => string | undefined) {
    if (this.mode === 'refuse') return socket.terminate();
    socket.on('close', () => this.streams.delete(socket));
    socket.on('message', (raw) => {
      const { action, seq, data } = read(String(raw));
      const reply = (answer: object) =>
        socket.send(JSON.stringify({ status: 'OK', seq_reply: seq, ...answer }));
      if (this.streams.has(socket)) return reply(action === 'ping' ? { data: { text: 'pong' } } : {});
      const account = action === 'authentication_challenge' ? accountOf(data?.token) : undefined;
      if (!account) return socket.close();
      const stream = { account, seq: 0 };
      this.streams.set(socket, stream);
      reply({});
      this.send(socket, stream, 'hello', {});
    });
  }

  closeAll() {
    for (const socket of this.streams.keys()) socket.terminate();
    this.streams.clear();
  }

  /** Each event of a stream has its number, so that a lost one shows. */
  notify(account: string, event: string, data: object, channelId = '') {
    for (const [socket, stream] of this.streams)
      if (stream.account === account) this.send(socket, stream, event, data, channelId);
  }

  private send(socket: WebSocket, stream: Stream, event: string, data: object, channelId = '') {
    const { seq } = stream;
    stream.seq += 1;
    if (this.mode !== 'mute')
      socket.send(JSON.stringify({ event, data, broadcast: { channel_id: channelId }, seq }));
  }
}

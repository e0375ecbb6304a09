import { appState, network } from '@mirvela/core';
import type { SocketMessage } from './events';

const MIN_BACKOFF = 1000;
/** So late at most she hears the doctor when a line is back that no browser has missed. */
const MAX_BACKOFF = 10_000;
/** The heartbeat: after so long a silence the server is sent a ping. */
const PING_AFTER = 30_000;
/** For opening and for a ping. In a tunnel a dead connection looks like a quiet one. */
const TIMEOUT = 10_000;

type Handlers = {
  onEvent: (message: SocketMessage) => void;
  /** There may have been events that didn't come. */
  onEventsMissed: () => void;
  /** The server hung up on the token. */
  onTokenRejected: () => void;
};

/** A stream of events. It reconnects by itself, with exponential backoff, until it is closed. */
export class Connection {
  private socket?: WebSocket;
  private stage: 'opening' | 'authenticating' | 'authenticated' = 'opening';
  private timer?: ReturnType<typeof setTimeout>;
  private backoff = MIN_BACKOFF;
  private nextEvent = 0;
  private messages = 0;
  private readonly stops: (() => void)[];

  constructor(
    private readonly address: string,
    readonly token: string,
    private readonly handlers: Handlers,
  ) {
    this.stops = [
      network.subscribe((isOnline) => (isOnline ? this.reconnectNow() : this.reconnectLater())),
      appState.subscribe((isActive) => isActive && this.reconnectNow()),
    ];
    this.open();
  }

  close() {
    for (const stop of this.stops) stop();
    clearTimeout(this.timer);
    this.disconnect();
  }

  private open() {
    const socket = new WebSocket(this.address);
    this.socket = socket;
    this.messages = 0;
    socket.onopen = () => {
      this.stage = 'authenticating';
      this.send('authentication_challenge', { token: this.token });
    };
    socket.onmessage = ({ data }) => {
      this.schedule(PING_AFTER, this.ping);
      this.read(String(data));
    };
    socket.onclose = () => this.reconnectLater();
    this.schedule(TIMEOUT, this.reconnectLater);
  }

  private disconnect() {
    const { socket } = this;
    this.socket = undefined;
    this.stage = 'opening';
    if (!socket) return;
    socket.onopen = null;
    socket.onmessage = null;
    socket.onclose = null;
    socket.close();
  }

  private reconnectLater() {
    const isRefused = this.stage === 'authenticating';
    this.disconnect();
    this.schedule(this.backoff, this.open);
    this.backoff = Math.min(2 * this.backoff, MAX_BACKOFF);
    if (isRefused) this.handlers.onTokenRejected();
  }

  /** Network or app are back: no reason to wait for the backoff, nor to trust what was open before. */
  private reconnectNow() {
    if (this.stage === 'authenticated') return this.ping();
    this.disconnect();
    this.open();
  }

  private ping() {
    this.send('ping');
    this.schedule(TIMEOUT, this.reconnectLater);
  }

  private send(action: string, data?: object) {
    this.messages += 1;
    this.socket?.send(JSON.stringify({ seq: this.messages, action, data }));
  }

  private schedule(milliseconds: number, step: () => void) {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => step.call(this), milliseconds);
  }

  private read(text: string) {
    let message: SocketMessage | undefined;
    try {
      message = JSON.parse(text);
    } catch {}
    // What has no name only answers a message of our own.
    if (!message?.event) return;
    const isExpected = message.seq === this.nextEvent;
    this.nextEvent = message.seq + 1;
    if (message.event === 'hello') {
      this.stage = 'authenticated';
      this.backoff = MIN_BACKOFF;
      this.handlers.onEventsMissed();
      return;
    }
    if (!isExpected) this.handlers.onEventsMissed();
    this.handlers.onEvent(message);
  }
}

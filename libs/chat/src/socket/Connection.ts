import { foregroundState, network } from '@mirvela/core';
import type { SocketMessage } from './events';

const MIN_RETRY_DELAY_MS = 1000;
/**
 * The longest delay between two connection attempts. Keep it short: some browsers don't report that the device is
 * online again, and new messages only arrive after the next attempt.
 */
const MAX_RETRY_DELAY_MS = 10_000;
/**
 * Send a ping if the server has sent nothing for this time. This detects a connection that is lost without a `close`
 * event.
 */
const PING_AFTER_SILENCE_MS = 30_000;
/** How long to wait for the connection to open, or for the response to a ping. Then the connection counts as lost. */
const RESPONSE_TIMEOUT_MS = 10_000;

type Handlers = {
  onEvent: (message: SocketMessage) => void;
  /** Called after every (re)connect, and when an event number is skipped. Events may be lost, so refetch the data. */
  onEventsMissed: () => void;
  /** Called when the server closes the connection instead of accepting the token. */
  onTokenRejected: () => void;
};

/**
 * A WebSocket connection that receives events of the chat server. After a connection loss, it reconnects with
 * exponential backoff until `close` is called.
 */
export class Connection {
  private socket?: WebSocket;
  private state: 'opening' | 'authenticating' | 'authenticated' = 'opening';
  private timer?: ReturnType<typeof setTimeout>;
  private retryDelayMs = MIN_RETRY_DELAY_MS;
  private nextEventNumber = 0;
  private sentMessageCount = 0;
  private readonly unsubscribers: (() => void)[];

  constructor(
    private readonly url: string,
    readonly token: string,
    private readonly handlers: Handlers,
  ) {
    this.unsubscribers = [
      network.subscribe((isOnline) => (isOnline ? this.reconnectOrPing() : this.reconnectLater())),
      foregroundState.subscribe((isActive) => isActive && this.reconnectOrPing()),
    ];
    this.open();
  }

  close() {
    for (const unsubscribe of this.unsubscribers) unsubscribe();
    clearTimeout(this.timer);
    this.disconnect();
  }

  private open() {
    const socket = new WebSocket(this.url);
    this.socket = socket;
    this.sentMessageCount = 0;
    socket.onopen = () => {
      this.state = 'authenticating';
      this.send('authentication_challenge', { token: this.token });
    };
    socket.onmessage = ({ data }) => {
      this.schedule(PING_AFTER_SILENCE_MS, this.ping);
      this.handleMessage(String(data));
    };
    socket.onclose = () => this.reconnectLater();
    this.schedule(RESPONSE_TIMEOUT_MS, this.reconnectLater);
  }

  private disconnect() {
    const { socket } = this;
    this.socket = undefined;
    this.state = 'opening';
    if (!socket) return;
    socket.onopen = null;
    socket.onmessage = null;
    socket.onclose = null;
    socket.close();
  }

  private reconnectLater() {
    const isTokenRejected = this.state === 'authenticating';
    this.disconnect();
    this.schedule(this.retryDelayMs, this.open);
    this.retryDelayMs = Math.min(2 * this.retryDelayMs, MAX_RETRY_DELAY_MS);
    if (isTokenRejected) this.handlers.onTokenRejected();
  }

  /**
   * Called when the device comes back online or the app becomes active. Reconnects without waiting for the retry delay.
   * If a connection is open, only checks that it still works.
   */
  private reconnectOrPing() {
    if (this.state === 'authenticated') return this.ping();
    this.disconnect();
    this.open();
  }

  private ping() {
    this.send('ping');
    this.schedule(RESPONSE_TIMEOUT_MS, this.reconnectLater);
  }

  private send(action: string, data?: object) {
    this.sentMessageCount += 1;
    this.socket?.send(JSON.stringify({ seq: this.sentMessageCount, action, data }));
  }

  private schedule(milliseconds: number, callback: () => void) {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => callback.call(this), milliseconds);
  }

  private handleMessage(text: string) {
    let message: SocketMessage | undefined;
    try {
      message = JSON.parse(text);
    } catch {}
    // Messages without an event name are responses to our own messages, such as a ping.
    if (!message?.event) return;
    const { seq: eventNumber } = message;
    const isExpected = eventNumber === this.nextEventNumber;
    this.nextEventNumber = eventNumber + 1;
    if (message.event === 'hello') {
      this.state = 'authenticated';
      this.retryDelayMs = MIN_RETRY_DELAY_MS;
      this.handlers.onEventsMissed();
      return;
    }
    if (!isExpected) this.handlers.onEventsMissed();
    this.handlers.onEvent(message);
  }
}

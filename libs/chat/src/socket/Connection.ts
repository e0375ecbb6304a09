import { appState, network } from '@mirvela/core';
import type { SocketMessage } from './events';

const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;
/** After such a silence the server is asked whether it is still there. */
const SILENCE = 30_000;
/** So long it may take to answer. In a tunnel a dead connection looks like a quiet one. */
const PATIENCE = 10_000;

type Handlers = {
  onEvent: (message: SocketMessage) => void;
  /** There may have been events that didn't come. */
  onMissed: () => void;
  /** The server hung up on the token. */
  onRefused: () => void;
};

/** A stream of events. When it breaks it comes back by itself, until it is closed. */
export class Connection {
  private socket?: WebSocket;
  private stage: 'opening' | 'asking' | 'admitted' = 'opening';
  private timer?: ReturnType<typeof setTimeout>;
  private pause = FIRST_PAUSE;
  private nextEvent = 0;
  private messages = 0;
  private readonly stops: (() => void)[];

  constructor(
    private readonly address: string,
    readonly token: string,
    private readonly handlers: Handlers,
  ) {
    this.stops = [
      network.subscribe((isOnline) => (isOnline ? this.wake() : this.lose())),
      appState.subscribe((isActive) => isActive && this.wake()),
    ];
    this.open();
  }

  close() {
    for (const stop of this.stops) stop();
    clearTimeout(this.timer);
    this.drop();
  }

  private open() {
    const socket = new WebSocket(this.address);
    this.socket = socket;
    this.messages = 0;
    socket.onopen = () => {
      this.stage = 'asking';
      this.send('authentication_challenge', { token: this.token });
    };
    socket.onmessage = ({ data }) => {
      this.after(SILENCE, this.check);
      this.read(String(data));
    };
    socket.onclose = () => this.lose();
    this.after(PATIENCE, this.lose);
  }

  private drop() {
    const { socket } = this;
    this.socket = undefined;
    this.stage = 'opening';
    if (!socket) return;
    socket.onopen = null;
    socket.onmessage = null;
    socket.onclose = null;
    socket.close();
  }

  private lose() {
    const isRefused = this.stage === 'asking';
    this.drop();
    this.after(this.pause, this.open);
    this.pause = Math.min(2 * this.pause, LONGEST_PAUSE);
    if (isRefused) this.handlers.onRefused();
  }

  /** Network or app are back: no reason to wait any longer, nor to trust what was open before. */
  private wake() {
    if (this.stage === 'admitted') return this.check();
    this.drop();
    this.open();
  }

  private check() {
    this.send('ping');
    this.after(PATIENCE, this.lose);
  }

  private send(action: string, data?: object) {
    this.messages += 1;
    this.socket?.send(JSON.stringify({ seq: this.messages, action, data }));
  }

  private after(milliseconds: number, step: () => void) {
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
      this.stage = 'admitted';
      this.pause = FIRST_PAUSE;
      this.handlers.onMissed();
      return;
    }
    if (!isExpected) this.handlers.onMissed();
    this.handlers.onEvent(message);
  }
}

import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { useEffect, useEffectEvent } from 'react';
import { MATTERMOST } from '../urls';
import type { Connection } from './Connection';
import type { SocketMessage, WebsocketEvent } from './events';

type Handler = (message: SocketMessage) => void;

const loadChatModules = () => import('../chatModules');

/** Keeps a single WebSocket connection open and passes its events to all subscribers. */
export class WebsocketManager {
  private readonly handlers = new Map<string, Set<Handler>>();
  private readonly missedEventsHandlers = new Set<() => void>();
  private chatModules?: Awaited<ReturnType<typeof loadChatModules>>;
  private url = '';
  private token = '';
  private shouldBeOpen = false;
  private connection?: Connection;

  /**
   * Step 1 of connecting: loads the code for the connection. If `close` is called while it loads, `initializeClient`
   * doesn't connect.
   */
  async init(environment: string) {
    this.shouldBeOpen = true;
    this.url = `${FetchApi.getBaseUrl(environment).replace(/^http/, 'ws')}${MATTERMOST}/websocket`;
    this.chatModules ??= await loadChatModules();
  }

  /** Step 2: sets the token for the connection. */
  createClient(token: string) {
    this.token = token;
  }

  /** Step 3: opens the connection, unless it is already open with this token. */
  async initializeClient() {
    if (!this.shouldBeOpen || !this.chatModules || this.connection?.token === this.token) return;
    const { Connection, renewTokenIfRejected } = this.chatModules;
    this.connection?.close();
    this.connection = new Connection(this.url, this.token, {
      onEvent: (message) => {
        for (const handler of [...(this.handlers.get(message.event) ?? [])]) handler(message);
      },
      onEventsMissed: () => {
        for (const handler of [...this.missedEventsHandlers]) handler();
      },
      onTokenRejected: renewTokenIfRejected,
    });
  }

  close() {
    this.shouldBeOpen = false;
    this.connection?.close();
    this.connection = undefined;
  }

  subscribe(event: WebsocketEvent, handler: Handler) {
    const handlers = this.handlers.get(event) ?? new Set();
    this.handlers.set(event, handlers.add(handler));
    return () => {
      handlers.delete(handler);
    };
  }

  subscribeToMissedEvents(handler: () => void) {
    this.missedEventsHandlers.add(handler);
    return () => {
      this.missedEventsHandlers.delete(handler);
    };
  }

  /** Returns a hook that subscribes a component to one type of event. */
  withMattermostSocketListener() {
    return (event: WebsocketEvent, handler: Handler) => {
      const handleEvent = useEffectEvent(handler);
      useEffect(() => this.subscribe(event, (message) => handleEvent(message)), [event]);
    };
  }

  /** Returns a hook that calls its handler when events may be lost, for example after a reconnect. */
  withMattermostMissedMessageListener() {
    return (handler: () => void) => {
      const handleMissedEvents = useEffectEvent(handler);
      useEffect(() => this.subscribeToMissedEvents(() => handleMissedEvents()), []);
    };
  }
}

import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { useEffect, useEffectEvent } from 'react';
import { MATTERMOST } from '../urls';
import type { Connection } from './Connection';
import type { SocketMessage, WebsocketEvent } from './events';

type Handler = (message: SocketMessage) => void;

const loadCore = () => import('../core');

/** Keeps at most one event stream open, however often it is asked to, and hands out what comes. */
export class WebsocketManager {
  private readonly handlers = new Map<string, Set<Handler>>();
  private readonly missedHandlers = new Set<() => void>();
  private core?: Awaited<ReturnType<typeof loadCore>>;
  private address = '';
  private token = '';
  private isWanted = false;
  private connection?: Connection;

  /** Fetches the code. Whoever closes meanwhile means it. */
  async init(environment: string) {
    this.isWanted = true;
    this.address = `${FetchApi.getBaseUrl(environment).replace(/^http/, 'ws')}${MATTERMOST}/websocket`;
    this.core ??= await loadCore();
  }

  createClient(token: string) {
    this.token = token;
  }

  async initializeClient() {
    if (!this.isWanted || !this.core || this.connection?.token === this.token) return;
    const { Connection, checkToken } = this.core;
    this.connection?.close();
    this.connection = new Connection(this.address, this.token, {
      onEvent: (message) => {
        for (const handle of [...(this.handlers.get(message.event) ?? [])]) handle(message);
      },
      onEventsMissed: () => {
        for (const handle of [...this.missedHandlers]) handle();
      },
      onTokenRejected: checkToken,
    });
  }

  close() {
    this.isWanted = false;
    this.connection?.close();
    this.connection = undefined;
  }

  listen(event: WebsocketEvent, handler: Handler) {
    const handlers = this.handlers.get(event) ?? new Set();
    this.handlers.set(event, handlers.add(handler));
    return () => {
      handlers.delete(handler);
    };
  }

  listenForMissedEvents(handler: () => void) {
    this.missedHandlers.add(handler);
    return () => {
      this.missedHandlers.delete(handler);
    };
  }

  /** Makes the hook that hears one kind of event. */
  withMattermostSocketListener() {
    return (event: WebsocketEvent, handler: Handler) => {
      const latest = useEffectEvent(handler);
      useEffect(() => this.listen(event, (message) => latest(message)), [event]);
    };
  }

  /** Makes the hook that hears when events may have been missed. */
  withMattermostMissedMessageListener() {
    return (handler: () => void) => {
      const latest = useEffectEvent(handler);
      useEffect(() => this.listenForMissedEvents(() => latest()), []);
    };
  }
}

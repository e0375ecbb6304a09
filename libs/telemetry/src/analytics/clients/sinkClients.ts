/*
 * Turns calls to four analytics clients into POST requests to one address,
 * `SETTINGS.analyticsSink`. Each factory binds a service name with `service`, and the methods of
 * its client map their arguments to one of five operations plus a record. The requests are sent in
 * the background: `send` returns nothing, so awaiting a client method doesn't wait for delivery,
 * and failed requests are ignored. The factories share one queued fetch function.
 */
import { createQueuedFetch } from '../../queuedFetch';
import { SETTINGS } from '../../settings';
import type {
  AnalyticsProperties,
  FirebaseClient,
  MetricaClient,
  MetrixClient,
  PulsoraClient,
} from './types';

type Operation = 'start' | 'event' | 'screen' | 'user' | 'reset';
/**
 * Hides TypeScript's built-in `Record<K, V>` in this module.
 */
type Record = { name?: string; properties?: AnalyticsProperties | object; userId?: string };

let post: ReturnType<typeof createQueuedFetch> | undefined;

/** Stands in for services that have no client here, and for all of them in development and in journeys. */
function service(name: string) {
  return (op: Operation, record: Record = {}) => {
    // The setting is read at each call, not when the client is created. Without it, nothing is
    // sent.
    if (!SETTINGS.analyticsSink) return;
    post ??= createQueuedFetch();
    post(SETTINGS.analyticsSink, {
      method: 'POST',
      // As JSON it would need a question first whether it may come from this page.
      headers: { 'content-type': 'text/plain' },
      body: JSON.stringify({ service: name, op, ...record }),
      keepalive: true,
      referrerPolicy: 'strict-origin',
    }).catch(() => undefined);
  };
}

export function createFirebaseSinkClient(): FirebaseClient {
  const send = service('firebase');
  // `FirebaseClient` has no method for starting, so creating the client reports the start.
  send('start');
  return {
    logEvent: (name, properties) => send('event', { name, properties }),
    setUserId: (id) => (id === null ? send('reset') : send('user', { userId: id })),
    setUserProperties: (properties) => send('user', { properties }),
  };
}

export function createMetricaSinkClient(): MetricaClient {
  const send = service('yandex');
  return {
    activate: () => send('start'),
    reportEvent: (name, properties) => send('event', { name, properties }),
    setUserProfileId: (id) => (id === undefined ? send('reset') : send('user', { userId: id })),
    reportUserProfile: (properties) => send('user', { properties }),
  };
}

export function createPulsoraSinkClient(): PulsoraClient {
  const send = service('pulsora');
  return {
    setup: () => send('start'),
    identify: (userId, properties) => send('user', { userId, properties }),
    reset: () => send('reset'),
    track: (name, properties) => send('event', { name, properties }),
    screen: (name, properties) => send('screen', { name, properties }),
  };
}

export function createMetrixSinkClient(): MetrixClient {
  const send = service('metrix');
  return {
    initialize: () => send('start'),
    sendEvent: (name, properties) => send('event', { name, properties }),
    // `{ id: '7', email: 'a' }` becomes `userId: '7'` and `properties: { email: 'a' }`.
    setUser: ({ id, ...properties }) => send('user', { userId: id, properties }),
    deleteUserId: () => send('reset'),
  };
}

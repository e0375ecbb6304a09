/*
 * Implements the analytics client types by reporting each call as a small JSON record. A client
 * method picks an operation, and the sender made by `createSender` adds the service name and posts
 * the result to `SETTINGS.analyticsEndpoint`. Without an endpoint, calls have no effect. The
 * senders share one queued fetch, and a rejected request is swallowed.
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
type AnalyticsCallData = { name?: string; properties?: AnalyticsProperties | object; userId?: string };

/**
 * Created at the first call that has an endpoint, then shared by all four services.
 */
let queuedFetch: ReturnType<typeof createQueuedFetch> | undefined;

/**
 * Returns a function that sends analytics calls to our own endpoint. In development and tests, this replaces all
 * analytics services. In production, it replaces only services without a client in this app.
 */
function createSender(service: string) {
  return (operation: Operation, record: AnalyticsCallData = {}) => {
    if (!SETTINGS.analyticsEndpoint) return;
    queuedFetch ??= createQueuedFetch();
    // The promise isn't returned, so callers that await a client method, such as `Pulsora.track`,
    // don't wait for the request.
    queuedFetch(SETTINGS.analyticsEndpoint, {
      method: 'POST',
      // "application/json" would make the browser send a CORS preflight request first.
      headers: { 'content-type': 'text/plain' },
      body: JSON.stringify({ service, op: operation, ...record }),
      keepalive: true,
      referrerPolicy: 'strict-origin',
    }).catch(() => undefined);
  };
}

export function createFirebaseSubstitute(): FirebaseClient {
  const send = createSender('firebase');
  send('start');
  return {
    logEvent: (name, properties) => send('event', { name, properties }),
    // Signing out arrives as `null` and is sent as `reset`. By contrast, `setUserId('7')` sends
    // `op: 'user'` with `userId: '7'`.
    setUserId: (id) => (id === null ? send('reset') : send('user', { userId: id })),
    setUserProperties: (properties) => send('user', { properties }),
  };
}

export function createMetricaSubstitute(): MetricaClient {
  const send = createSender('yandex');
  return {
    activate: () => send('start'),
    reportEvent: (name, properties) => send('event', { name, properties }),
    setUserProfileId: (id) => (id === undefined ? send('reset') : send('user', { userId: id })),
    reportUserProfile: (properties) => send('user', { properties }),
  };
}

export function createPulsoraSubstitute(): PulsoraClient {
  const send = createSender('pulsora');
  return {
    // The write key and the settings are dropped: the endpoint gets only the service name and
    // `start`.
    setup: () => send('start'),
    identify: (userId, properties) => send('user', { userId, properties }),
    reset: () => send('reset'),
    track: (name, properties) => send('event', { name, properties }),
    screen: (name, properties) => send('screen', { name, properties }),
  };
}

export function createMetrixSubstitute(): MetrixClient {
  const send = createSender('metrix');
  return {
    initialize: () => send('start'),
    // `name` holds the Metrix token here: for `log_out` on Android, `Metrix.track` passes
    // `'qeqzs'`.
    sendEvent: (name, properties) => send('event', { name, properties }),
    setUser: ({ id, ...properties }) => send('user', { userId: id, properties }),
    deleteUserId: () => send('reset'),
  };
}

import { FLAVOUR, isServer, isWeb } from '@mirvela/core';

/**
 * Keys and addresses of the services, all set at build time. Each is written out, since the bundler puts the
 * value in the place of the whole expression. Without its key a service is left alone.
 */
const SET = {
  sentryDsn: process.env.EXPO_PUBLIC_SENTRY_DSN,
  releaseName: process.env.EXPO_PUBLIC_RELEASE_NAME,
  analyticsSink: process.env.EXPO_PUBLIC_ANALYTICS_SINK,
};

const page = isWeb && !isServer ? window.location : undefined;

/**
 * Where the gateway takes reports. As the real services it has a host of its own for them: a browser opens only a
 * few connections to each host, and reports that wait for an answer must not take the app's.
 */
function sinks({ hostname, port }: Location) {
  const names: Record<string, string> = { localhost: '127.0.0.1', '127.0.0.1': 'localhost' };
  return `${names[hostname] ?? hostname}:${port}`;
}

// Any key will do at the gateway.
const gatewayDsn = page && `${page.protocol}//${'0'.repeat(32)}@${sinks(page)}/35`;
const gatewaySink = page && `${page.protocol}//${sinks(page)}/analytics/`;

export const SETTINGS = {
  ...SET,
  sentryDsn: SET.sentryDsn ?? (FLAVOUR === 'test' ? gatewayDsn : undefined),
  analyticsSink: SET.analyticsSink ?? (FLAVOUR === 'production' ? undefined : gatewaySink),
};

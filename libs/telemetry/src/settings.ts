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

// The build that journeys drive reports to the gateway that serves it. Any key will do there.
const gatewayDsn = page && `${page.protocol}//${'0'.repeat(32)}@${page.host}/35`;

export const SETTINGS = {
  ...SET,
  sentryDsn: SET.sentryDsn ?? (FLAVOUR === 'test' ? gatewayDsn : undefined),
  analyticsSink: SET.analyticsSink ?? (page && FLAVOUR !== 'production' ? '/analytics/' : undefined),
};

import { BUILD_TYPE, isServer, isWeb } from '@mirvela/core';

/**
 * Keys and URLs of the services, set at build time. Write each `process.env.…` in full: the bundler replaces only the
 * whole expression with its value. A service without a key stays off.
 */
const BUILD_SETTINGS = {
  sentryDsn: process.env.EXPO_PUBLIC_SENTRY_DSN,
  releaseName: process.env.EXPO_PUBLIC_RELEASE_NAME,
  analyticsEndpoint: process.env.EXPO_PUBLIC_ANALYTICS_SINK,
};

const pageLocation = isWeb && !isServer ? window.location : undefined;

/**
 * Returns the host to which development and test builds send reports. This is the local server that also serves the
 * page, but under another host name. Browsers limit the connections per host, so slow reports would otherwise block the
 * app's own requests.
 */
function getAlternativeLocalHost({ hostname, port }: Location) {
  const alternativeHostnames: Record<string, string> = { localhost: '127.0.0.1', '127.0.0.1': 'localhost' };
  return `${alternativeHostnames[hostname] ?? hostname}:${port}`;
}

// The local gateway accepts any Sentry key, so this one consists of zeros.
const localSentryDsn =
  pageLocation && `${pageLocation.protocol}//${'0'.repeat(32)}@${getAlternativeLocalHost(pageLocation)}/35`;
const localAnalyticsUrl =
  pageLocation && `${pageLocation.protocol}//${getAlternativeLocalHost(pageLocation)}/analytics/`;

export const SETTINGS = {
  ...BUILD_SETTINGS,
  sentryDsn: BUILD_SETTINGS.sentryDsn ?? (BUILD_TYPE === 'test' ? localSentryDsn : undefined),
  analyticsEndpoint:
    BUILD_SETTINGS.analyticsEndpoint ?? (BUILD_TYPE === 'production' ? undefined : localAnalyticsUrl),
};

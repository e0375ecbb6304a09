import { APP } from '@mirvela/core';
import type { SeverityLevel } from '@sentry/react';
import { SETTINGS } from '../settings';
import { shouldDropSentryEvent } from './noise';
import * as reporter from './sentry';

export type CrashUser = { id?: string | number; username?: string | number; email?: string };

/** Starts crash reporting, before anything is drawn. */
export function initCrashlytics(
  environment: string,
  enabled = false,
  storeName = '',
  projectName = '',
  version = APP.version,
) {
  reporter.startClient({
    dsn: SETTINGS.sentryDsn,
    release: SETTINGS.releaseName ?? `${projectName}-${storeName}@${version}`,
    enabled,
    environment,
    tracesSampleRate: 0.01,
    normalizeDepth: 10,
    beforeSend: (event) => (shouldDropSentryEvent(event) ? null : event),
  });
  reporter.setTags({ storeName, projectName, environment });
}

/** Names the user of the reports, or none. Of a whole profile only these three go out. */
export function setCrashlyticsUser(user?: CrashUser) {
  reporter.setUser(user ? { id: user.id, username: user.username?.toString(), email: user.email } : null);
}

export function captureSentryException(error: unknown) {
  reporter.captureException(error);
}

export function captureSentryEvent(event: {
  message?: string;
  level?: SeverityLevel;
  extra?: Record<string, unknown>;
}) {
  reporter.captureEvent(event);
}

export function captureSentryMessage(message: string, level?: SeverityLevel) {
  reporter.captureMessage(message, level);
}

/** The screen on top, for every report from now on. */
export function setCurrentScreenName(name: string) {
  reporter.setTag('screen', name);
}

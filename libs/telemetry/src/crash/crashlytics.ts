import { APP, APP_BUILD, isWeb } from '@mirvela/core';
import type { ComponentType } from 'react';
import { SETTINGS } from '../settings';
import { crashlytics } from './crashLog';
import { shouldDropSentryEvent } from './droppedErrors';
import { getFailedRequest, removeSecrets, toDiagnosticValue } from './privacy';
import * as reporter from './reporter';
import type { Event, SeverityLevel } from './types';

function releaseName(storeName: string, version: string) {
  if (isWeb) return SETTINGS.releaseName ?? `${APP.name}@${version}`;
  return `${APP_BUILD.bundleId}-${storeName}@${version}+${APP_BUILD.buildNumber}`;
}

export const beforeSendFilter = <Sent extends Event>(event: Sent): Sent | null =>
  shouldDropSentryEvent(event) ? null : removeSecrets(event);

/** Starts crash reporting. The root calls it when its code loads, before anything is drawn. */
export function initCrashlytics(
  environment: string,
  enabled = false,
  storeName = '',
  projectName = '',
  version = '',
) {
  crashlytics?.().log?.('App mounted.');
  reporter.start({
    dsn: SETTINGS.sentryDsn,
    release: releaseName(storeName, version),
    enabled,
    environment,
    tracesSampleRate: 0.01,
    normalizeDepth: 10,
    beforeSend: beforeSendFilter,
    beforeSendTransaction: removeSecrets,
  });
  reporter.setTags({ storeName, projectName, environment });
}

export type CrashUser = { id?: string | number; username?: string | number; email?: string };

/** Names the user of the reports, or nobody. Callers hand over a whole profile; only these three go out. */
export function setCrashlyticsUser(user?: CrashUser | null) {
  if (!user) return reporter.setUser(null);
  const { id, username, email } = user;
  reporter.setUser({ id, username: username?.toString(), email });
  if (id || username) crashlytics?.().setUserId?.(String(id || username));
}

/** Reports an error. Of a failed request it tells the method, the path and the status. */
export function captureSentryException(error: unknown) {
  const request = getFailedRequest(error);
  if (!request) return void reporter.captureException(error);
  const { method, path, status } = request;
  // Failures of one kind are one problem, whatever the ids in their path.
  const kind = [method, path.replace(/[^/]*\d[^/]*/g, '*'), status].join(' ');
  reporter.captureException(error, {
    captureContext: { contexts: { request }, fingerprint: ['{{ default }}', kind] },
  });
}

export type CrashEvent = { message?: string; level?: SeverityLevel; extra?: Record<string, unknown> };

export function captureSentryEvent({ extra, ...event }: CrashEvent) {
  reporter.captureEvent({ ...event, extra: toDiagnosticValue(extra) as CrashEvent['extra'] });
}

export function captureSentryMessage(message: string, level?: SeverityLevel) {
  reporter.captureMessage(message, level);
}

/** Writes an error that the app survived into the native crash log. */
export function recordError(error: unknown) {
  if (error instanceof Error) crashlytics?.().recordError?.(error);
}

/** Settles when the reports so far are out, after a second at the latest. */
export const flushReports = (limit = 1000): Promise<unknown> =>
  Promise.race([reporter.flush(limit), new Promise((resolve) => setTimeout(resolve, limit))]);

/** Tells the reports which screen is on top. */
export const setCurrentScreenName = (name: string) => reporter.setCurrentScreen(name);

/** Crashes on purpose. */
export function crash() {
  crashlytics?.().crash?.();
  reporter.nativeCrash();
}

export const wrapCrashlytics = <Props extends Record<string, unknown>>(root: ComponentType<Props>) =>
  reporter.wrap(root);

/** Measures screens on phones, once the navigator has registered its container. */
export const crashlyticsRoutingInstrumentation = reporter.routingInstrumentation;

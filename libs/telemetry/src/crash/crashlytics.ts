import { APP, APP_BUILD, isWeb } from '@mirvela/core';
import type { ComponentType } from 'react';
import { SETTINGS } from '../settings';
import { shouldDropSentryEvent } from './droppedErrors';
import { getNativeCrashReporter } from './getNativeCrashReporter';
import { getReportableRequestInfo, removePrivateErrorFields, removeSecrets } from './privacy';
import * as reporter from './reporter';
import type { Event, SeverityLevel } from './types';

function getReleaseName(storeName: string, version: string) {
  if (isWeb) return SETTINGS.releaseName ?? `${APP.name}@${version}`;
  return `${APP_BUILD.bundleId}-${storeName}@${version}+${APP_BUILD.buildNumber}`;
}

export const beforeSendFilter = <SentEvent extends Event>(event: SentEvent): SentEvent | null =>
  shouldDropSentryEvent(event) ? null : removeSecrets(event);

/**
 * Starts the reporting of errors and crashes to Sentry. Call it before the first render, so that rendering errors are
 * reported, too.
 */
export function initCrashlytics(
  environment: string,
  enabled = false,
  storeName = '',
  projectName = '',
  version = '',
) {
  getNativeCrashReporter?.().log?.('App mounted.');
  reporter.start({
    dsn: SETTINGS.sentryDsn,
    release: getReleaseName(storeName, version),
    enabled,
    environment,
    tracesSampleRate: 0.01,
    normalizeDepth: 10,
    beforeSend: beforeSendFilter,
    beforeSendTransaction: removeSecrets,
  });
  reporter.setTags({ storeName, projectName, environment });
}

export type CrashReportUser = { id?: string | number; username?: string | number; email?: string };

/** Sets or removes the user of later reports. Callers may pass a whole profile: only these three fields are sent. */
export function setCrashlyticsUser(user?: CrashReportUser | null) {
  if (!user) return reporter.setUser(null);
  const { id, username, email } = user;
  reporter.setUser({ id, username: username?.toString(), email });
  if (id || username) getNativeCrashReporter?.().setUserId?.(String(id || username));
}

/** Reports an error. For a failed request, the report also contains the method, the path and the status. */
export function captureSentryException(error: unknown) {
  const request = getReportableRequestInfo(error);
  if (!request) return void reporter.captureException(error);
  const { method, path, status } = request;
  // Replace ids in the path with "*". Otherwise Sentry lists the same problem once for each id.
  const requestFingerprint = [method, path.replace(/[^/]*\d[^/]*/g, '*'), status].join(' ');
  reporter.captureException(error, {
    captureContext: { contexts: { request }, fingerprint: ['{{ default }}', requestFingerprint] },
  });
}

export type CrashEvent = { message?: string; level?: SeverityLevel; extra?: Record<string, unknown> };

export function captureSentryEvent({ extra, ...event }: CrashEvent) {
  reporter.captureEvent({ ...event, extra: removePrivateErrorFields(extra) as CrashEvent['extra'] });
}

export function captureSentryMessage(message: string, level?: SeverityLevel) {
  reporter.captureMessage(message, level);
}

/** Adds an error that didn't crash the app to the native crash log. */
export function recordError(error: unknown) {
  if (error instanceof Error) getNativeCrashReporter?.().recordError?.(error);
}

/** Resolves when all reports are sent, or after `timeoutMs`. Wait for it before a reload, which cancels requests. */
export const flushReports = (timeoutMs = 1000): Promise<unknown> =>
  Promise.race([reporter.flush(timeoutMs), new Promise((resolve) => setTimeout(resolve, timeoutMs))]);

export const setCurrentScreenName = (name: string) => reporter.reportScreenChange(name);

/** Crashes the app on purpose, to test crash reporting. */
export function crash() {
  getNativeCrashReporter?.().crash?.();
  reporter.triggerNativeCrash();
}

/** Wraps the root component, so that Sentry can observe the app. */
export const wrapCrashlytics = <Props extends Record<string, unknown>>(root: ComponentType<Props>) =>
  reporter.wrapRootComponent(root);

/**
 * Sentry uses this to measure how long screens take to load on phones. Undefined in browsers, where
 * `setCurrentScreenName` does this.
 */
export const crashlyticsRoutingInstrumentation = reporter.screenLoadTracking;

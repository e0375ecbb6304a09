import {
  BrowserClient,
  dedupeIntegration,
  defaultStackParser,
  type Event,
  type EventHint,
  makeFetchTransport,
  Scope,
  startInactiveSpan,
} from '@sentry/react';
import { createQueuedFetch } from '../queuedFetch';
import type { ReporterSettings, ReportScope } from './types';

function createScope(client: BrowserClient, { breadcrumbs, ...context }: ReportScope) {
  const scope = new Scope();
  scope.setClient(client);
  scope.update({ ...context, user: context.user ?? undefined });
  for (const breadcrumb of breadcrumbs) scope.addBreadcrumb(breadcrumb);
  return scope;
}

/**
 * Creates a Sentry client without the default integrations. These would record page URLs, requests and console
 * output, which contain tokens and phone numbers.
 */
export function createBrowserClient(settings: ReporterSettings) {
  const queuedFetch = createQueuedFetch();
  const client = new BrowserClient({
    ...settings,
    // `reportScreenChange` has already chosen a sample of the screens, so send all measurements that arrive here.
    tracesSampleRate: 1,
    transport: (options) => makeFetchTransport(options, queuedFetch),
    stackParser: defaultStackParser,
    integrations: [dedupeIntegration()],
    sendClientReports: false,
  });
  client.init();
  return {
    sendException: (error: unknown, reportScope: ReportScope, hint?: EventHint) =>
      client.captureException(error, hint, createScope(client, reportScope)),
    sendEvent: (event: Event, reportScope: ReportScope) =>
      client.captureEvent(event, {}, createScope(client, reportScope)),
    flush: (timeoutMs: number) => client.flush(timeoutMs),
    measureScreen: (name: string, startTime: number, endTime: number, reportScope: ReportScope) =>
      startInactiveSpan({ name, op: 'navigation', startTime, scope: createScope(client, reportScope) }).end(
        endTime,
      ),
  };
}

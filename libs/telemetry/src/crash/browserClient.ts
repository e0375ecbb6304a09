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

function scopeOf(client: BrowserClient, { breadcrumbs, ...context }: ReportScope) {
  const scope = new Scope();
  scope.setClient(client);
  scope.update({ ...context, user: context.user ?? undefined });
  for (const breadcrumb of breadcrumbs) scope.addBreadcrumb(breadcrumb);
  return scope;
}

/**
 * The client with no more than reports need. Its other parts would note down page addresses, requests and
 * console lines, and these hold tokens and phone numbers.
 */
export function createBrowserClient(settings: ReporterSettings) {
  const send = createQueuedFetch();
  const client = new BrowserClient({
    ...settings,
    // Only the screens that are to be measured get this far.
    tracesSampleRate: 1,
    transport: (options) => makeFetchTransport(options, send),
    stackParser: defaultStackParser,
    integrations: [dedupeIntegration()],
    sendClientReports: false,
  });
  client.init();
  return {
    sendException: (error: unknown, around: ReportScope, hint?: EventHint) =>
      client.captureException(error, hint, scopeOf(client, around)),
    sendEvent: (event: Event, around: ReportScope) => client.captureEvent(event, {}, scopeOf(client, around)),
    flush: (limit: number) => client.flush(limit),
    measureScreen: (name: string, startTime: number, end: number, around: ReportScope) =>
      startInactiveSpan({ name, op: 'navigation', startTime, scope: scopeOf(client, around) }).end(end),
  };
}

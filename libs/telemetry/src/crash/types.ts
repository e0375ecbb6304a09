import type { Breadcrumb, ErrorEvent, Event, EventHint, SeverityLevel, User } from '@sentry/react';

export type { Breadcrumb, Event, EventHint, SeverityLevel, User };

export type ReporterSettings = {
  dsn: string | undefined;
  release: string;
  enabled: boolean;
  environment: string;
  /** The share of screens whose loading is measured. */
  tracesSampleRate: number;
  /** How deep nested values are told. */
  normalizeDepth: number;
  /** Every event passes here before it is sent. */
  beforeSend: (event: ErrorEvent) => ErrorEvent | null;
  /** Every measurement passes here before it is sent. */
  beforeSendTransaction: <Measured extends Event>(event: Measured) => Measured;
};

/** What accompanies each report. */
export type ReportScope = {
  user: User | null;
  tags: Record<string, string>;
  contexts: Record<string, Record<string, unknown>>;
  breadcrumbs: Breadcrumb[];
};

/** Follows the navigator on phones. */
export type RoutingInstrumentation = { registerNavigationContainer: (container: unknown) => void };

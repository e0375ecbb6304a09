import type { Breadcrumb, ErrorEvent, Event, EventHint, SeverityLevel, User } from '@sentry/react';

export type { Breadcrumb, Event, EventHint, SeverityLevel, User };

export type ReporterSettings = {
  dsn: string | undefined;
  release: string;
  enabled: boolean;
  environment: string;
  /** The share of screens whose loading time is measured, from 0 to 1. */
  tracesSampleRate: number;
  /** How many levels of nested values a report contains. */
  normalizeDepth: number;
  /** Filters each event before it is sent. Return null to drop the event. */
  beforeSend: (event: ErrorEvent) => ErrorEvent | null;
  /** Filters each measured loading time before it is sent. */
  beforeSendTransaction: <TransactionEvent extends Event>(event: TransactionEvent) => TransactionEvent;
};

/** The context that is sent with each report. */
export type ReportScope = {
  user: User | null;
  tags: Record<string, string>;
  contexts: Record<string, Record<string, unknown>>;
  breadcrumbs: Breadcrumb[];
};

/** Measures screen changes on phones. Exists only there. */
export type RoutingInstrumentation = { registerNavigationContainer: (container: unknown) => void };

import type { ErrorEvent, EventHint } from '@sentry/react';

export type CrashSettings = {
  dsn: string | undefined;
  release: string;
  enabled: boolean;
  environment: string;
  tracesSampleRate: number;
  normalizeDepth: number;
  /** Every event passes here before it is sent. */
  beforeSend: (event: ErrorEvent, hint: EventHint) => ErrorEvent | null;
};

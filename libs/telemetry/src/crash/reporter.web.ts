import { shouldDropSentryEvent } from './droppedErrors';
import type {
  Breadcrumb,
  Event,
  EventHint,
  ReporterSettings,
  ReportScope,
  RoutingInstrumentation,
  SeverityLevel,
  User,
} from './types';

const BREADCRUMBS = 50;

let settings: ReporterSettings | undefined;
let client: Promise<ReturnType<typeof import('./browserClient')['createBrowserClient']>> | undefined;
const surroundings: ReportScope = { user: null, tags: {}, contexts: {}, breadcrumbs: [] };

type Client = Awaited<NonNullable<typeof client>>;

/**
 * The client is as heavy as a whole screen, and most visits have nothing to report: it comes with the first
 * report. Until then this file catches errors and remembers what accompanies them.
 */
async function withClient(report: (client: Client, around: ReportScope) => void) {
  const given = settings;
  if (!given?.enabled || !given.dsn) return;
  const around = { ...surroundings, breadcrumbs: [...surroundings.breadcrumbs] };
  client ??= import('./browserClient').then(({ createBrowserClient }) => createBrowserClient(given));
  try {
    report(await client, around);
  } catch {
    // Not there without a connection. The next report tries again.
    client = undefined;
  }
}

const seconds = () => globalThis.Date.now() / 1000;

const unhandled = (type: string): EventHint => ({ mechanism: { type, handled: false } });

export function start(given: ReporterSettings) {
  settings = given;
  // Without an error it is another site's script, or a notice of the browser's layout.
  window.addEventListener('error', ({ error }) => error && captureException(error, unhandled('onerror')));
  window.addEventListener('unhandledrejection', ({ reason }) =>
    captureException(reason, unhandled('onunhandledrejection')),
  );
}

export function captureException(error: unknown, hint?: EventHint) {
  const { name, message } = Object(error) as Partial<Error>;
  if (shouldDropSentryEvent({ exception: { values: [{ type: name, value: message }] } })) return;
  withClient((opened, around) => opened.sendException(error, around, hint));
}

export function captureEvent(event: Event) {
  withClient((opened, around) => opened.sendEvent(event, around));
}

export function captureMessage(message: string, level?: SeverityLevel) {
  captureEvent({ message, level });
}

export async function flush(limit: number) {
  await (await client?.catch(() => undefined))?.flush(limit);
}

export function setUser(user: User | null) {
  surroundings.user = user;
}

export function setTags(tags: ReportScope['tags']) {
  surroundings.tags = { ...surroundings.tags, ...tags };
}

export function setContext(name: string, context: Record<string, unknown>) {
  surroundings.contexts = { ...surroundings.contexts, [name]: context };
}

export function addBreadcrumb(breadcrumb: Breadcrumb) {
  surroundings.breadcrumbs.push({ ...breadcrumb, timestamp: seconds() });
  if (surroundings.breadcrumbs.length > BREADCRUMBS) surroundings.breadcrumbs.shift();
}

/** Samples screens, and reports how long they take to load. */
export function setCurrentScreen(screen: string) {
  setTags({ screen });
  const start = seconds();
  if (Math.random() >= (settings?.tracesSampleRate ?? 0)) return;
  // The second frame begins when the first one has been drawn.
  requestAnimationFrame(() =>
    requestAnimationFrame(() => {
      const end = seconds();
      withClient((opened, around) => opened.measureScreen(screen, start, end, around));
    }),
  );
}

/** There is no native layer that could crash. */
export const nativeCrash = () => {};
export const wrap = <Component>(component: Component) => component;
export const routingInstrumentation = undefined as RoutingInstrumentation | undefined;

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

const MAX_BREADCRUMBS = 50;

let settings: ReporterSettings | undefined;
let clientPromise: Promise<ReturnType<typeof import('./browserClient')['createBrowserClient']>> | undefined;
const currentScope: ReportScope = { user: null, tags: {}, contexts: {}, breadcrumbs: [] };

type Client = Awaited<NonNullable<typeof clientPromise>>;

/**
 * Calls `sendReport` with the Sentry client. The client is large and most visits have no errors, so it is loaded only
 * for the first report. `currentScope` collects the context of reports until then.
 */
async function sendWithSentryClient(sendReport: (client: Client, scope: ReportScope) => void) {
  const clientSettings = settings;
  if (!clientSettings?.enabled || !clientSettings.dsn) return;
  // Copy the scope, because it may change while the client is loading.
  const scope = { ...currentScope, breadcrumbs: [...currentScope.breadcrumbs] };
  clientPromise ??= import('./browserClient').then(({ createBrowserClient }) =>
    createBrowserClient(clientSettings),
  );
  try {
    sendReport(await clientPromise, scope);
  } catch {
    // The client couldn't be loaded, for example without a connection. Try again with the next report.
    clientPromise = undefined;
  }
}

const getTimestampInSeconds = () => globalThis.Date.now() / 1000;

const createUnhandledErrorHint = (type: string): EventHint => ({ mechanism: { type, handled: false } });

export function start(newSettings: ReporterSettings) {
  settings = newSettings;
  // `error` is missing for scripts of other sites and for "ResizeObserver loop" warnings. Ignore these events.
  window.addEventListener(
    'error',
    ({ error }) => error && captureException(error, createUnhandledErrorHint('onerror')),
  );
  window.addEventListener('unhandledrejection', ({ reason }) =>
    captureException(reason, createUnhandledErrorHint('onunhandledrejection')),
  );
}

export function captureException(error: unknown, hint?: EventHint) {
  const { name, message } = Object(error) as Partial<Error>;
  if (shouldDropSentryEvent({ exception: { values: [{ type: name, value: message }] } })) return;
  sendWithSentryClient((client, scope) => client.sendException(error, scope, hint));
}

export function captureEvent(event: Event) {
  sendWithSentryClient((client, scope) => client.sendEvent(event, scope));
}

export function captureMessage(message: string, level?: SeverityLevel) {
  captureEvent({ message, level });
}

export async function flush(timeoutMs: number) {
  await (await clientPromise?.catch(() => undefined))?.flush(timeoutMs);
}

export function setUser(user: User | null) {
  currentScope.user = user;
}

export function setTags(tags: ReportScope['tags']) {
  currentScope.tags = { ...currentScope.tags, ...tags };
}

export function setContext(name: string, context: Record<string, unknown>) {
  currentScope.contexts = { ...currentScope.contexts, [name]: context };
}

export function addBreadcrumb(breadcrumb: Breadcrumb) {
  currentScope.breadcrumbs.push({ ...breadcrumb, timestamp: getTimestampInSeconds() });
  if (currentScope.breadcrumbs.length > MAX_BREADCRUMBS) currentScope.breadcrumbs.shift();
}

/** Adds the screen's name to later reports. For a random sample of the screens, also reports their loading time. */
export function reportScreenChange(screen: string) {
  setTags({ screen });
  const startTime = getTimestampInSeconds();
  if (Math.random() >= (settings?.tracesSampleRate ?? 0)) return;
  // The callback of the second frame runs after the first frame was painted.
  requestAnimationFrame(() =>
    requestAnimationFrame(() => {
      const endTime = getTimestampInSeconds();
      sendWithSentryClient((client, scope) => client.measureScreen(screen, startTime, endTime, scope));
    }),
  );
}

// Browsers have no native code that could crash, and need no wrapper around the root component.
export const triggerNativeCrash = () => {};
export const wrapRootComponent = <Component>(component: Component) => component;
export const screenLoadTracking = undefined as RoutingInstrumentation | undefined;

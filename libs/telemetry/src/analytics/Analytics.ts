import { Environment, isDev } from '@mirvela/core';
import { isSensitiveFieldName } from '../isSensitiveFieldName';
import { UTMAttribution } from './attribution';
import type { AnalyticsProperties } from './clients/types';
import type { EventName } from './events';
import { GoogleTag, Tapsel, Zebline } from './providers/disabled';
import { FirebaseAnalytics } from './providers/firebase';
import { Metrix } from './providers/metrix';
import { Pulsora } from './providers/pulsora';
import { Yandex } from './providers/yandex';
import type { AnalyticsUser } from './user';

/** `init` doesn't wait longer than this for a slow service. */
const START_TIMEOUT_MS = 5000;

/** The services that `init` starts by default. */
const DEFAULT_SERVICES = {
  firebase: true,
  metrix: true,
  zebline: true,
  pulsora: true,
  yandex: true,
  'open-replay': true,
  matomo: true,
  gtm: true,
  tapsel: true,
};
type ServiceName = keyof typeof DEFAULT_SERVICES;

export type AnalyticsService = 'firebase' | 'yandex' | 'zebline' | 'pulsora' | 'metrix';

type LogEvent = {
  /** Ignores an event without a name. `AnalyticsEvents[key]` is undefined if a server sends an unknown key. */
  (
    name: EventName | undefined,
    parameters?: AnalyticsProperties,
    targets?: 'all' | readonly AnalyticsService[],
  ): void;
  /** Metrics of experiments, whose names come from the server. They go only to Pulsora, our own data pipeline. */
  (metric: string, parameters: AnalyticsProperties, targets: readonly ['pulsora']): void;
};

/** Resolves when the task has finished or failed, or after `START_TIMEOUT_MS`. Never rejects. */
function runWithTimeout(task: () => unknown): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, START_TIMEOUT_MS);
    Promise.resolve()
      .then(task)
      .catch(() => undefined)
      .then(() => {
        clearTimeout(timer);
        resolve();
      });
  });
}

/** Calls all functions and ignores their errors: a broken service must not affect the app or the other services. */
function callServices(...calls: (() => unknown)[]) {
  for (const call of calls) {
    try {
      Promise.resolve(call()).catch(() => undefined);
    } catch {}
  }
}

const initCallbacks: (() => void)[] = [];

/** Sends events and user data to all analytics services. Events are dropped until `init` has finished. */
export const Analytics = {
  initialized: false,
  environment: undefined as string | undefined,
  /** The name of the app that sends the events. */
  project: undefined as string | undefined,
  storeName: undefined as string | undefined,

  /** Starts the services. Never rejects, and waits at most `START_TIMEOUT_MS` for a service. */
  async init(
    environment: string,
    project: string,
    serviceOverrides: Partial<Record<ServiceName, boolean>> = {},
    { storeName }: { storeName?: string } = {},
  ) {
    await runWithTimeout(() => UTMAttribution.init());
    Object.assign(Analytics, { environment, project, storeName });
    for (const service of [Zebline, Pulsora, Yandex]) service.environment = environment;
    const startFunctions: Partial<Record<ServiceName, () => unknown>> = {
      firebase: () => FirebaseAnalytics.init(),
      metrix: () => environment === Environment.Production && Metrix.init(),
      zebline: () => Zebline.init(),
      pulsora: () => Pulsora.init(),
      yandex: () => Yandex.init(),
      gtm: () => isDev || GoogleTag.init(environment),
      tapsel: () => isDev || Tapsel.init(),
    };
    const enabledServices = Object.entries({ ...DEFAULT_SERVICES, ...serviceOverrides }).filter(
      ([, isEnabled]) => isEnabled,
    );
    await Promise.all(
      enabledServices.map(([name]) => runWithTimeout(() => startFunctions[name as ServiceName]?.())),
    );
    Analytics.initialized = true;
    for (const callback of initCallbacks.splice(0)) {
      try {
        callback();
      } catch (error) {
        console.warn('Analytics init failed', error);
      }
    }
  },

  getFirstTouchUTM: () => UTMAttribution.getFirstTouch(),
  getLastTouchUTM: () => UTMAttribution.getLastTouch(),
  resetUTMAttribution: () => UTMAttribution.reset(),

  logEvent: ((
    name: string | undefined,
    parameters: AnalyticsProperties = {},
    targets: 'all' | AnalyticsService[] = 'all',
  ) => {
    if (!Analytics.initialized || !name) return;
    const payload = createPayload(parameters);
    const isTarget = (target: AnalyticsService) => targets === 'all' || targets.includes(target);
    try {
      if (isTarget('firebase')) FirebaseAnalytics.logEvent(name, payload);
      if (isTarget('yandex')) Yandex.logEvent(name, payload);
      if (isTarget('zebline')) Zebline.track(name, payload);
      if (isTarget('pulsora')) Pulsora.track(name, payload).catch(() => undefined);
      if (isTarget('metrix') && Analytics.environment === Environment.Production) Metrix.track(name, payload);
    } catch (error) {
      console.warn(error);
    }
  }) as LogEvent,

  setUser(id: string | number, user: AnalyticsUser) {
    if (!Analytics.initialized) return;
    const { mobile, ...userWithoutMobile } = user;
    const { birthday: _, ...zeblineUser } = user;
    callServices(
      () => FirebaseAnalytics.setUser(String(id), user),
      () => Yandex.setUser(String(id), user),
      () => Zebline.setUser(String(id), zeblineUser),
      () => Pulsora.setUser(String(id), { ...userWithoutMobile, phone: mobile }),
      () => Metrix.setUser(String(id), { ...userWithoutMobile, phone: mobile }),
    );
  },

  resetUser() {
    if (!Analytics.initialized) return;
    callServices(
      ...[FirebaseAnalytics, Yandex, Zebline, Pulsora, Metrix].map((service) => () => service.resetUser()),
    );
  },

  /** Calls the callback as soon as the services have started. */
  onInit(callback: () => void) {
    if (Analytics.initialized) callback();
    else initCallbacks.push(callback);
  },

  trackScreenView(screen: string, parameters: AnalyticsProperties = {}) {
    if (!Analytics.initialized) return;
    // If a link has opened the app, the first screen's parameters contain the link's whole query, including tokens.
    const publicParameters = Object.entries(parameters).filter(([key]) => !isSensitiveFieldName(key));
    const payload = createPayload(Object.fromEntries(publicParameters));
    callServices(
      () => FirebaseAnalytics.logScreenView(screen),
      () => Yandex.logScreenView(screen, payload),
      () => Zebline.logScreenView(screen, payload),
      () => Pulsora.logScreenView(screen, payload),
    );
  },
};

const createPayload = (parameters: AnalyticsProperties): AnalyticsProperties => ({
  ...parameters,
  ...UTMAttribution.getFlattenedContext(),
  project: Analytics.project,
});

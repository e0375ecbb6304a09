import { Environment, isDev } from '@mirvela/core';
import { isSecretKey } from '../isSecretKey';
import { UTMAttribution } from './attribution';
import type { AnalyticsProperties } from './clients/types';
import type { EventName } from './events';
import { GoogleTag, Tapsel, Zebline } from './providers/disabled';
import { FirebaseAnalytics } from './providers/firebase';
import { Metrix } from './providers/metrix';
import { Pulsora } from './providers/pulsora';
import { Yandex } from './providers/yandex';
import type { AnalyticsUser } from './user';

const START_LIMIT = 5000;

const SWITCHES = {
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
type Switch = keyof typeof SWITCHES;

export type AnalyticsTarget = 'firebase' | 'yandex' | 'zebline' | 'pulsora' | 'metrix';

type LogEvent = {
  /** An event without a name, as from a key that the table lacks, is dropped. */
  (
    name: EventName | undefined,
    parameters?: AnalyticsProperties,
    targets?: 'all' | readonly AnalyticsTarget[],
  ): void;
  /** The server names the metrics of its experiments. They go to our own pipeline alone. */
  (metric: string, parameters: AnalyticsProperties, targets: readonly ['pulsora']): void;
};

/** Ends with the work, with its failure or with the time, whichever comes first. */
function settled(work: () => unknown): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, START_LIMIT);
    Promise.resolve()
      .then(work)
      .catch(() => undefined)
      .then(() => {
        clearTimeout(timer);
        resolve();
      });
  });
}

/** Calls one service after the other. None of them may stop the caller, nor the services after it. */
function tell(...calls: (() => unknown)[]) {
  for (const call of calls) {
    try {
      Promise.resolve(call()).catch(() => undefined);
    } catch {}
  }
}

const callbacks: (() => void)[] = [];

/** The one door to the analytics services. What comes before `init` has ended is dropped. */
export const Analytics = {
  initialized: false,
  environment: undefined as string | undefined,
  project: undefined as string | undefined,
  storeName: undefined as string | undefined,

  /** Starts the services. It never fails, and no service holds it up for longer than its limit. */
  async init(
    environment: string,
    project: string,
    switches: Partial<Record<Switch, boolean>> = {},
    { storeName }: { storeName?: string } = {},
  ) {
    await settled(() => UTMAttribution.init());
    Object.assign(Analytics, { environment, project, storeName });
    for (const service of [Zebline, Pulsora, Yandex]) service.environment = environment;
    const starts: Partial<Record<Switch, () => unknown>> = {
      firebase: () => FirebaseAnalytics.init(),
      metrix: () => environment === Environment.Production && Metrix.init(),
      zebline: () => Zebline.init(),
      pulsora: () => Pulsora.init(),
      yandex: () => Yandex.init(),
      gtm: () => isDev || GoogleTag.init(environment),
      tapsel: () => isDev || Tapsel.init(),
    };
    const on = Object.entries({ ...SWITCHES, ...switches }).filter(([, chosen]) => chosen);
    await Promise.all(on.map(([name]) => settled(() => starts[name as Switch]?.())));
    Analytics.initialized = true;
    for (const callback of callbacks.splice(0)) {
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
    targets: 'all' | AnalyticsTarget[] = 'all',
  ) => {
    if (!Analytics.initialized || !name) return;
    const payload = payloadOf(parameters);
    const wants = (target: AnalyticsTarget) => targets === 'all' || targets.includes(target);
    try {
      if (wants('firebase')) FirebaseAnalytics.logEvent(name, payload);
      if (wants('yandex')) Yandex.logEvent(name, payload);
      if (wants('zebline')) Zebline.track(name, payload);
      if (wants('pulsora')) Pulsora.track(name, payload).catch(() => undefined);
      if (wants('metrix') && Analytics.environment === Environment.Production) Metrix.track(name, payload);
    } catch (error) {
      console.warn(error);
    }
  }) as LogEvent,

  setUser(id: string | number, user: AnalyticsUser) {
    if (!Analytics.initialized) return;
    const { mobile, ...rest } = user;
    const { birthday: _, ...zeblineUser } = user;
    tell(
      () => FirebaseAnalytics.setUser(String(id), user),
      () => Yandex.setUser(String(id), user),
      () => Zebline.setUser(String(id), zeblineUser),
      () => Pulsora.setUser(String(id), { ...rest, phone: mobile }),
      () => Metrix.setUser(String(id), { ...rest, phone: mobile }),
    );
  },

  resetUser() {
    if (!Analytics.initialized) return;
    tell(
      ...[FirebaseAnalytics, Yandex, Zebline, Pulsora, Metrix].map((service) => () => service.resetUser()),
    );
  },

  /** Runs the callback when the services have started, at once if they have. */
  onInit(callback: () => void) {
    if (Analytics.initialized) callback();
    else callbacks.push(callback);
  },

  trackScreenView(screen: string, parameters: AnalyticsProperties = {}) {
    if (!Analytics.initialized) return;
    // A link that opens the app leaves its whole query in the first screen's parameters, tokens included.
    const open = Object.entries(parameters).filter(([key]) => !isSecretKey(key));
    const payload = payloadOf(Object.fromEntries(open));
    tell(
      () => FirebaseAnalytics.logScreenView(screen),
      () => Yandex.logScreenView(screen, payload),
      () => Zebline.logScreenView(screen, payload),
      () => Pulsora.logScreenView(screen, payload),
    );
  },
};

const payloadOf = (parameters: AnalyticsProperties): AnalyticsProperties => ({
  ...parameters,
  ...UTMAttribution.getFlattenedContext(),
  project: Analytics.project,
});

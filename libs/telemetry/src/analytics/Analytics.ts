import { Environment } from '@mirvela/core';
import type { EventName } from './events';
import { FirebaseAnalytics } from './providers/firebase';
import { Metrix } from './providers/metrix';
import { Pulsora } from './providers/pulsora';
import { Yandex } from './providers/yandex';
import type { Properties } from './roles';
import type { AnalyticsUser } from './user';

const START_LIMIT = 5000;

export type Target = 'firebase' | 'yandex' | 'zebline' | 'pulsora' | 'metrix';
type Targets = 'all' | readonly Target[];

const SWITCHES = {
  firebase: true,
  metrix: true,
  pulsora: true,
  yandex: true,
};
export type Switches = Partial<typeof SWITCHES>;

type LogEvent = {
  /** An event without a name, as from a key that the table lacks, is dropped. */
  (name: EventName | undefined, parameters?: Properties, targets?: Targets): void;
  /** The server names the metrics of its experiments. They go to the app's own pipeline alone. */
  (metric: string, parameters: Properties, targets: readonly ['pulsora']): void;
};

/** Ends with the work, its failure or the time, whichever comes first. */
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

const quietly = (calls: (() => unknown)[]) => {
  for (const call of calls) {
    try {
      Promise.resolve(call()).catch(() => undefined);
    } catch {
      // No service may stop what the user does, nor the services after it.
    }
  }
};

const initCallbacks: (() => void)[] = [];

function run(callback: () => void) {
  try {
    callback();
  } catch (error) {
    console.warn('Analytics init failed', error);
  }
}

/** The one door to the analytics services. What comes before `init` has ended is dropped. */
export const Analytics = {
  initialized: false,
  environment: undefined as string | undefined,
  project: undefined as string | undefined,
  storeName: undefined as string | undefined,

  /** Never fails, and no service holds it up for longer than its limit. */
  async init(
    environment: string,
    project: string,
    switches: Switches = {},
    { storeName }: { storeName?: string } = {},
  ) {
    const on = { ...SWITCHES, ...switches };
    Object.assign(this, { environment, project, storeName });
    Pulsora.environment = environment;
    Yandex.environment = environment;
    const starts = {
      firebase: () => FirebaseAnalytics.init(),
      metrix: () => environment === Environment.Production && Metrix.init(),
      pulsora: () => Pulsora.init(),
      yandex: () => Yandex.init(),
    };
    const names = Object.keys(on) as (keyof typeof on)[];
    await Promise.all(names.filter((name) => on[name]).map((name) => settled(starts[name])));
    this.initialized = true;
    for (const callback of initCallbacks.splice(0)) run(callback);
  },

  logEvent: ((name: string | undefined, parameters: Properties = {}, targets: Targets = 'all') => {
    if (!Analytics.initialized || !name) return;
    const payload = Analytics.payload(parameters);
    const wants = (target: Target) => targets === 'all' || targets.includes(target);
    try {
      if (wants('firebase')) FirebaseAnalytics.logEvent(name, payload);
      if (wants('yandex')) Yandex.logEvent(name, payload);
      if (wants('pulsora')) Pulsora.track(name, payload).catch(() => undefined);
      if (wants('metrix') && Analytics.environment === Environment.Production) Metrix.track(name, payload);
    } catch (error) {
      console.warn(error);
    }
  }) as LogEvent,

  trackScreenView(screen: string, parameters: Properties = {}) {
    if (!this.initialized) return;
    const payload = this.payload(parameters);
    quietly([
      () => FirebaseAnalytics.logScreenView(screen),
      () => Yandex.logScreenView(screen, payload),
      () => Pulsora.logScreenView(screen, payload),
    ]);
  },

  setUser(id: string | number, user: AnalyticsUser) {
    if (!this.initialized) return;
    const { mobile, ...rest } = user;
    const withPhone = { ...rest, phone: mobile };
    quietly([
      () => FirebaseAnalytics.setUser(String(id), user),
      () => Yandex.setUser(String(id), user),
      () => Pulsora.setUser(String(id), withPhone),
      () => Metrix.setUser(String(id), withPhone),
    ]);
  },

  resetUser() {
    if (!this.initialized) return;
    quietly([
      () => FirebaseAnalytics.resetUser(),
      () => Yandex.resetUser(),
      () => Pulsora.resetUser(),
      () => Metrix.resetUser(),
    ]);
  },

  onInit(callback: () => void) {
    if (this.initialized) callback();
    else initCallbacks.push(callback);
  },

  payload(parameters: Properties): Properties {
    return { ...parameters, project: this.project };
  },
};

/*
 * Sends events, screens and users to Pulsora. `environment` has to be set before `init`, which
 * uses it to look up the write key and the server address. The client is stored after setup, so
 * calls made earlier do nothing.
 */
import { Environment, isDev } from '@mirvela/core';
import { createPulsoraSubstitute } from '../clients/substitutes';
import type { AnalyticsProperties, PulsoraClient } from '../clients/types';
import { PULSORA_DATA_PLANE_URL, PULSORA_WRITE_KEY } from '../config';
import type { AnalyticsUserWithPhoneField } from '../user';
import { getScreenViewProperties } from './getScreenViewProperties';

export const Pulsora = {
  environment: Environment.Production as string,
  client: undefined as PulsoraClient | undefined,

  async init() {
    const client = createPulsoraSubstitute();
    await client.setup(PULSORA_WRITE_KEY[this.environment]?.mobile, {
      dataPlaneUrl: PULSORA_DATA_PLANE_URL[this.environment],
      trackAppLifecycleEvents: true,
      recordScreenViews: true,
      backgroundMode: true,
      // The log contains phone numbers and e-mail addresses, so it must be off in production.
      logs: isDev,
      flushQueueSize: 0,
    });
    this.client = client;
  },

  async track(name: string, properties: AnalyticsProperties = {}) {
    await this.client?.track(name, { ...properties });
  },

  async logScreenView(screen: string, properties: AnalyticsProperties = {}) {
    // For `('home', { id: 1 })`, `params` is `{ params: { id: 1 } }`. The event gets `page` and
    // this object's fields; the `screen` call gets the object itself. Without parameters it is
    // `{}`.
    const { page, ...params } = getScreenViewProperties(screen, properties);
    await this.track('screen_view', { page, ...params });
    await this.client?.screen(screen, params);
  },

  setUser(id: string, user: AnalyticsUserWithPhoneField) {
    this.client?.identify(id, user);
  },

  resetUser() {
    this.client?.reset();
  },
};

import { Environment, isDev } from '@mirvela/core';
import { localPipeline } from '../clients/local';
import type { PipelineClient, Properties } from '../clients/roles';
import { PULSORA_DATA_PLANE_URL, PULSORA_WRITE_KEY } from '../config';
import type { PhoneUser } from '../user';
import { screenProperties } from './screen';

export const Pulsora = {
  environment: Environment.Production as string,
  client: undefined as PipelineClient | undefined,

  async init() {
    const client = localPipeline();
    await client.setup(PULSORA_WRITE_KEY[this.environment]?.mobile, {
      dataPlaneUrl: PULSORA_DATA_PLANE_URL[this.environment],
      trackAppLifecycleEvents: true,
      recordScreenViews: true,
      backgroundMode: true,
      // The client's log prints phone numbers and addresses.
      logs: isDev,
      flushQueueSize: 0,
    });
    this.client = client;
  },

  async track(name: string, properties: Properties = {}) {
    await this.client?.track(name, { ...properties });
  },

  async logScreenView(screen: string, properties: Properties = {}) {
    const { page, ...params } = screenProperties(screen, properties);
    await this.track('screen_view', { page, ...params });
    await this.client?.screen(screen, params);
  },

  setUser(id: string, user: PhoneUser) {
    this.client?.identify(id, user);
  },

  resetUser() {
    this.client?.reset();
  },
};

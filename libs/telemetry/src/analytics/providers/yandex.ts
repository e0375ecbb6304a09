/*
 * Sends events, screen views and user profiles to AppMetrica. `init` looks up the key for
 * `environment`, so that has to be set first, then activates the real client or the substitute.
 * Other calls do nothing until activation has finished, because `client` is set last.
 */
import { Environment, isDev } from '@mirvela/core';
import { loadMetricaClient } from '../clients/metrica';
import { createMetricaSubstitute } from '../clients/substitutes';
import type { AnalyticsProperties, MetricaClient } from '../clients/types';
import { YANDEX_METRICA_APP_API_KEY } from '../config';
import type { AnalyticsUser } from '../user';
import { getScreenViewProperties } from './getScreenViewProperties';

export const Yandex = {
  environment: Environment.Production as string,
  client: undefined as MetricaClient | undefined,

  async init() {
    const apiKey = YANDEX_METRICA_APP_API_KEY[this.environment];
    const client = (await loadMetricaClient(apiKey)) ?? createMetricaSubstitute();
    await client.activate({
      apiKey,
      // The log contains phone numbers and e-mail addresses, so it must be off in production.
      logs: isDev,
      sessionsAutoTracking: true,
    });
    this.client = client;
  },

  logEvent(name: string, properties: AnalyticsProperties = {}) {
    this.client?.reportEvent(name, properties);
  },

  logScreenView(screen: string, properties: AnalyticsProperties = {}) {
    // `MetricaClient` has no call for screens, so they are sent as ordinary events.
    this.logEvent('screen_view', getScreenViewProperties(screen, properties));
  },

  setUser(id: string, { firstName = '', lastName = '', email = '', mobile = '' }: AnalyticsUser) {
    // The id goes first, so that the profile is reported for this user. `trim` removes the space
    // left by a missing name: `' Lee'` becomes `'Lee'`.
    this.client?.setUserProfileId(id);
    this.client?.reportUserProfile({ name: `${firstName} ${lastName}`.trim(), email, phone: mobile });
  },

  resetUser() {
    this.client?.setUserProfileId(undefined);
  },
};

import { FLAVOUR } from '@mirvela/core';
import type { MetricaClient } from './types';

export async function loadMetricaClient(apiKey?: string): Promise<MetricaClient | undefined> {
  if (FLAVOUR !== 'production' || !apiKey) return undefined;
  const { Attributes, default: AppMetrica, UserProfile } = await import('@appmetrica/react-native-analytics');
  return {
    // Left to itself it reports the links that open the app, and these may hold a token.
    activate: (settings) => AppMetrica.activate({ ...settings, apiKey, appOpenTrackingEnabled: false }),
    reportEvent: (name, properties) => AppMetrica.reportEvent(name, properties),
    setUserProfileId: (id) => AppMetrica.setUserProfileID(id),
    reportUserProfile: ({ name, email, phone }) =>
      AppMetrica.reportUserProfile(
        new UserProfile()
          .apply(Attributes.userName().withValue(name))
          .apply(Attributes.customString('email').withValue(email))
          .apply(Attributes.customString('phone').withValue(phone)),
      ),
  };
}

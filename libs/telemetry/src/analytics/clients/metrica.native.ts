/*
 * Wraps the AppMetrica SDK as a `MetricaClient` in production builds with an API key; the SDK
 * starts only when the caller runs `activate`.
 */
import { BUILD_TYPE } from '@mirvela/core';
import type { MetricaClient } from './types';

export async function loadMetricaClient(apiKey?: string): Promise<MetricaClient | undefined> {
  if (BUILD_TYPE !== 'production' || !apiKey) return undefined;
  const { Attributes, default: AppMetrica, UserProfile } = await import('@appmetrica/react-native-analytics');
  // In `activate`, `apiKey` follows the spread, so the key checked above replaces the one in
  // `settings`, and the caller can't turn on tracking of app opens.
  return {
    // By default, AppMetrica reports the links that open the app. These links may contain a token.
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

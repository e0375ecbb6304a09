/*
 * Sends events, screen views and user data to Firebase. `init` picks the client: the real one if
 * it loads, or else the substitute. Until `init` has finished, `analytics` is `undefined` and
 * calls are dropped, not queued.
 */
import { loadFirebaseClient } from '../clients/firebase';
import { createFirebaseSubstitute } from '../clients/substitutes';
import type { AnalyticsProperties, FirebaseClient } from '../clients/types';

/** Firebase accepts only strings as property values. */
const toText = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value));

/**
 * `{ count: 3, tags: ['a'], note: null, page: undefined }` becomes `{ count: '3', tags: '["a"]',
 * note: 'null' }`.
 */
const toTextProperties = (properties: AnalyticsProperties) =>
  Object.fromEntries(
    Object.entries(properties).flatMap(([key, value]) => (value === undefined ? [] : [[key, toText(value)]])),
  );

export const FirebaseAnalytics = {
  analytics: undefined as FirebaseClient | undefined,

  async init() {
    this.analytics = (await loadFirebaseClient()) ?? createFirebaseSubstitute();
  },

  logEvent(name: string, properties: AnalyticsProperties = {}) {
    this.analytics?.logEvent(name, toTextProperties(properties));
  },

  logScreenView(screen: string) {
    this.analytics?.logEvent('screen_view', { firebase_screen: screen, firebase_screen_class: screen });
  },

  setUser(id: string, user: AnalyticsProperties) {
    this.analytics?.setUserId(id);
    // Here `null` is left out too, whereas `toTextProperties` keeps it as the text 'null'.
    const definedProperties = Object.entries(user).filter(
      ([, value]) => value !== undefined && value !== null,
    );
    this.analytics?.setUserProperties(Object.fromEntries(definedProperties) as Record<string, string>);
  },

  resetUser() {
    this.analytics?.setUserId(null);
  },
};

// These types contain only the functions that the app uses. The clients of the analytics services implement them, and
// so do their substitutes, which send the same data to our own server.

export type AnalyticsProperties = Record<string, unknown>;

export type FirebaseClient = {
  logEvent(name: string, properties: AnalyticsProperties): unknown;
  setUserId(id: string | null): unknown;
  setUserProperties(properties: Record<string, string>): unknown;
};

export type MetricaProfile = { name: string; email: string; phone: string };

export type MetricaClient = {
  activate(settings: { apiKey?: string; logs: boolean; sessionsAutoTracking: boolean }): unknown;
  reportEvent(name: string, properties: AnalyticsProperties): unknown;
  setUserProfileId(id: string | undefined): unknown;
  reportUserProfile(profile: MetricaProfile): unknown;
};

export type PulsoraSettings = {
  dataPlaneUrl?: string;
  trackAppLifecycleEvents: boolean;
  recordScreenViews: boolean;
  backgroundMode: boolean;
  logs: boolean;
  flushQueueSize: number;
};

export type PulsoraClient = {
  setup(writeKey: string | undefined, settings: PulsoraSettings): unknown;
  identify(id: string, traits: AnalyticsProperties): unknown;
  reset(): unknown;
  track(name: string, properties: AnalyticsProperties): unknown;
  screen(name: string, properties: AnalyticsProperties): unknown;
};

export type MetrixUser = {
  id: string;
  firstName: string;
  lastName: string;
  email: string;
  phoneNumber: string;
  /** Milliseconds since the epoch. */
  birthday?: number;
  pushToken: string;
  attributes: AnalyticsProperties;
};

export type MetrixClient = {
  initialize(appId: string): unknown;
  sendEvent(token: string, properties: AnalyticsProperties): unknown;
  setUser(user: MetrixUser): unknown;
  deleteUserId(): unknown;
};

/** What the app needs of each analytics service. */

export type Properties = Record<string, unknown>;

/**
 * The methods return `unknown`, so an implementation may return a promise or nothing, and callers
 * can't use the result without a check.
 */
export type FirebaseClient = {
  logEvent(name: string, properties: Properties): unknown;
  /**
   * `null` clears the user.
   */
  setUserId(id: string | null): unknown;
  setUserProperties(properties: Record<string, string>): unknown;
};

export type MetricaProfile = { name: string; email: string; phone: string };

export type MetricaClient = {
  activate(settings: { apiKey?: string; logs: boolean; sessionsAutoTracking: boolean }): unknown;
  reportEvent(name: string, properties: Properties): unknown;
  /**
   * `undefined` clears the profile id here, where `FirebaseClient.setUserId` takes `null`.
   */
  setUserProfileId(id: string | undefined): unknown;
  reportUserProfile(profile: MetricaProfile): unknown;
};

export type PipelineSettings = {
  dataPlaneUrl?: string;
  trackAppLifecycleEvents: boolean;
  recordScreenViews: boolean;
  backgroundMode: boolean;
  logs: boolean;
  flushQueueSize: number;
};

export type PipelineClient = {
  /**
   * `writeKey` may be `undefined`, so an implementation has to cope with a missing key.
   */
  setup(writeKey: string | undefined, settings: PipelineSettings): unknown;
  identify(id: string, traits: Properties): unknown;
  reset(): unknown;
  track(name: string, properties: Properties): unknown;
  screen(name: string, properties: Properties): unknown;
};

/**
 * Only `birthday` may be left out; for other unknown texts, callers have to pass something, such
 * as an empty string.
 */
export type MetrixUser = {
  id: string;
  firstName: string;
  lastName: string;
  email: string;
  phoneNumber: string;
  /** Milliseconds since the epoch. */
  birthday?: number;
  pushToken: string;
  attributes: Properties;
};

export type MetrixClient = {
  initialize(appId: string): unknown;
  /**
   * Takes the event's token, where the other clients take its name.
   */
  sendEvent(token: string, properties: Properties): unknown;
  setUser(user: MetrixUser): unknown;
  deleteUserId(): unknown;
};

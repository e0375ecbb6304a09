export type Avatar = { avatarId: number; fullUrl: string };

export type AccountProfile = {
  accountId: number;
  /** Begins with "09". Empty if the account has no phone number. */
  phone?: string;
  email?: string;
  firstName?: string;
  lastName?: string;
  /** URL of the selected avatar. */
  avatar?: string;
  avatars?: Avatar[];
  onboardingQuestions?: {
    /** Undefined until the user has answered the onboarding questions. */
    onboardFirstDayLastPeriod?: string;
    onboardLastPeriodLength?: number | string;
    onboardAverageCycleLength?: number | string;
    /** A year of the Jalali calendar, such as 1375. */
    onboardBirthdate?: number | string;
  };
};

/** The access and refresh token that the server returns after a sign-in or a token refresh. */
export type LoginResponse = { access: string; refresh: string };
export type FeatureFlags = { featureFlags: string[] };

export type Experiment = { type: string; metricName?: string; payload?: Record<string, unknown> };
export type UserExperiments = { components: Record<string, Experiment> };

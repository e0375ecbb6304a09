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
    /** First day of the last period. Undefined until the user has answered the onboarding questions. */
    onboardFirstDayLastPeriod?: string;
    /** In days, like the cycle length. */
    onboardLastPeriodLength?: number | string;
    onboardAverageCycleLength?: number | string;
    /** A year of the Jalali calendar, such as 1375. */
    onboardBirthdate?: number | string;
  };
};

/** The access and refresh token that the server returns after a sign-in or a token refresh. */
export type AuthTokens = { access: string; refresh: string };
export type FeatureFlags = { featureFlags: string[] };

export type Experiment = {
  /** The variant that the user sees, for example "a". */
  type: string;
  /** Name of the analytics event that reports the experiment. */
  metricName?: string;
  /** Settings of the variant. */
  payload?: Record<string, unknown>;
};
/** The user's experiments. The keys of `components` are `ExperimentKeys`. */
export type UserExperiments = { components: Record<string, Experiment> };

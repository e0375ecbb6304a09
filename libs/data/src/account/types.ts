export type Avatar = { avatarId: number; fullUrl: string };

export type AccountProfile = {
  accountId: number;
  /** In national form, beginning with "09". Empty without one. */
  phone?: string;
  email?: string;
  firstName?: string;
  lastName?: string;
  /** The address of the chosen avatar. */
  avatar?: string;
  avatars?: Avatar[];
  onboardingQuestions?: {
    /** Absent until the first questions are answered. */
    onboardFirstDayLastPeriod?: string;
    onboardLastPeriodLength?: number | string;
    onboardAverageCycleLength?: number | string;
    /** A year of the Jalali calendar. */
    onboardBirthdate?: number | string;
  };
};

/** The pair of tokens that a sign-in or a renewal answers. */
export type LoginResponse = { access: string; refresh: string };
export type FeatureFlags = { featureFlags: string[] };

export type Experiment = { type: string; metricName?: string; payload?: Record<string, unknown> };
export type UserExperiments = { components: Record<string, Experiment> };

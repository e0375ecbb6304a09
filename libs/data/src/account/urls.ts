import { WEBSITE_URL } from '@mirvela/core';

export const ACCOUNT_URLS = {
  REFRESH: 'v1/accounts/login/refresh/',
  LOGIN: 'v1/accounts/login/token/',
  AUTHENTICATE: 'v1/accounts/authentication/',
  AUTHENTICATE_FIELD: 'v1/accounts/',
  TEMP_TOKEN_AUTHENTICATE: 'v1/accounts/campaign/token/',
  LOGOUT: 'v1/accounts/logout/',
  PROFILE: 'v1/accounts/profiles/?segment=period_onboarding',
  UPDATE_PROFILE: 'v1/accounts/profiles/',
  METADATA: 'v1/accounts/metadata/',
  FEATURE_FLAG: 'v1/accounts/feature-flags/',
  FCM_UPDATE: 'v1/accounts/update_fcm_token/',
  USER_EXPERIMENTS: 'v1/experiments/user-experiment/',
  ONBOARDING_QUESTIONS: 'v2/health/question/?segment=period_onboarding',
  ANSWER_ONBOARDING_QUESTIONS: 'v2/health/question/answer/',
  TERMS_CONDITION: `${WEBSITE_URL.replace(/\/$/, '')}/terms`,
};

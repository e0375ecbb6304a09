import type { BannerStatus } from '@mirvela/core';
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ValueOf } from '../valueOf';

/**
 * The access token and the refresh token of the signed-in user. Empty when signed out. Don't rename the fields: they
 * are stored on the device, so a new name would sign out all users.
 */
export type AuthState = {
  access?: string;
  refresh?: string;
  /**
   * The id of the sign-in, a random number. It stays the same when the tokens are refreshed, so a different number
   * means another sign-in.
   */
  signIn?: number;
  [field: string]: unknown;
};

/** The screen that a path belongs to. */
export type ComponentMatch = {
  path: string;
  /**
   * The pattern of the screen's path, such as "/story/:storyId". Not a regular expression. Empty if the screen was
   * taken from the current route.
   */
  regex: string;
  /** The screen's name. */
  component: string;
  params: Record<string, string>;
};

export type RouterState = {
  initialRouteName?: string;
  /** Despite its name, this is a screen with its parameters: the one to open after the next sign-in. */
  callbackUrl?: ComponentMatch;
};
export type PartnerState = { selectedPartnerId?: number | string; hasCompletedOnboarding?: boolean };
export type MattermostAuthState = {
  token?: string;
  userId?: string;
  teamId?: string;
  [field: string]: unknown;
};
export type HeaderBannerState = { status?: ValueOf<typeof BannerStatus> };

const auth = createSlice({
  name: 'auth',
  initialState: {} as AuthState,
  reducers: {
    updateAuth(state, { payload }: PayloadAction<AuthState>) {
      Object.assign(state, payload);
    },
    resetAuth: () => ({}),
  },
});

const router = createSlice({
  name: 'router',
  initialState: {} as RouterState,
  reducers: {
    setInitialRouteName(state, { payload }: PayloadAction<string | undefined>) {
      state.initialRouteName = payload;
    },
    setCallbackUrl(state, { payload }: PayloadAction<ComponentMatch | undefined>) {
      state.callbackUrl = payload;
    },
    resetRouter: () => ({}),
  },
});

const partner = createSlice({
  name: 'partner',
  initialState: {} as PartnerState,
  reducers: {
    setSelectedPartnerId(state, { payload }: PayloadAction<PartnerState['selectedPartnerId']>) {
      state.selectedPartnerId = payload;
    },
    setPartnerOnboardingCompleted(state, { payload }: PayloadAction<boolean>) {
      state.hasCompletedOnboarding = payload;
    },
    resetPartner: () => ({}),
  },
});

const mattermostAuth = createSlice({
  name: 'mattermostAuth',
  initialState: {} as MattermostAuthState,
  reducers: {
    updateMattermostAuth(state, { payload }: PayloadAction<MattermostAuthState>) {
      Object.assign(state, payload);
    },
    resetMattermostAuth: () => ({}),
  },
});

const headerBanner = createSlice({
  name: 'headerBanner',
  initialState: {} as HeaderBannerState,
  reducers: {
    updateHeaderBanner(state, { payload }: PayloadAction<HeaderBannerState>) {
      Object.assign(state, payload);
    },
    resetHeaderBanner: () => ({}),
  },
});

export const reducers = {
  auth: auth.reducer,
  router: router.reducer,
  partner: partner.reducer,
  mattermostAuth: mattermostAuth.reducer,
  headerBanner: headerBanner.reducer,
};

export const updateAuth = auth.actions.updateAuth;
export const startSession = (tokens: AuthState) => updateAuth({ ...tokens, signIn: Math.random() });
export const resetAuth = auth.actions.resetAuth;
export const setInitialRouteName = router.actions.setInitialRouteName;
export const setCallbackUrl = router.actions.setCallbackUrl;
export const resetRouter = router.actions.resetRouter;
export const setSelectedPartnerId = partner.actions.setSelectedPartnerId;
export const setPartnerOnboardingCompleted = partner.actions.setPartnerOnboardingCompleted;
export const resetPartner = partner.actions.resetPartner;
export const updateMattermostAuth = mattermostAuth.actions.updateMattermostAuth;
export const resetMattermostAuth = mattermostAuth.actions.resetMattermostAuth;
export const updateHeaderBanner = headerBanner.actions.updateHeaderBanner;
export const resetHeaderBanner = headerBanner.actions.resetHeaderBanner;

import { digitsToEn } from '@mirvela/core';
import { useUserExperiments } from '@mirvela/data/src/account/experiments';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { DEVICE_TYPE } from '@mirvela/data/src/account/session';
import { useAuthenticateMutation, useVerifyMutation } from '@mirvela/data/src/account/signIn';
import { useAdBannerQuery, useHeaderBannerQuery } from '@mirvela/data/src/frame/banners';
import { startSession } from '@mirvela/data/src/store/slices';
import { authSelector, store, useAppSelector } from '@mirvela/data/src/store/store';
import { PAGES, resetPath } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { AuthField, createCodeRequest, toRecipient } from '../../common/contact/contact';
import { continueAfterSignIn } from '../../common/session';
import { useStartupData } from '../../common/useStartupData';
import { useWaitForOptionalData } from '../../common/useWaitForOptionalData';
import type { Confirmation, VerificationSubject } from './confirmation';

const HOME_TAB: string = PAGES.MAIN_TAB.STACK.HOME.COMPONENT;

/**
 * Whether another screen than the home tab should open after the sign-in, for example because the user opened a link.
 */
const hasRequestedScreen = () => {
  const { callbackUrl } = store.getState().router;
  return callbackUrl !== undefined && callbackUrl.component !== HOME_TAB;
};

/**
 * Signs in with a code and loads the data for the first screen. Then it opens the onboarding questions, the screen that
 * the user requested, or the home tab.
 */
export function useSignIn({ field, contact }: VerificationSubject): Confirmation {
  const { access } = useAppSelector(authSelector);
  const [skipsOnboarding] = useState(hasRequestedScreen);
  const sendCodeMutation = useAuthenticateMutation();
  const signInMutation = useVerifyMutation((session) => {
    Keyboard.dismiss();
    if (field === AuthField.Email) Analytics.logEvent(AnalyticsEvents.VerifyEmail);
    else {
      Analytics.logEvent(AnalyticsEvents.VerifyPhoneNumber);
      Analytics.logEvent(AnalyticsEvents.VerifyPhoneNumberU);
    }
    store.dispatch(startSession(session));
  });

  // If the server rejects the new session, its tokens are removed from the store. The user then needs another code.
  const isAccepted = signInMutation.isSuccess && Boolean(access);
  const experiments = useUserExperiments(isAccepted, true);
  const profile = useProfileQuery(isAccepted);
  const hasAnsweredOnboarding = Boolean(profile.data?.onboardingQuestions?.onboardFirstDayLastPeriod);
  const needsOnboarding = isAccepted && profile.isSuccess && !hasAnsweredOnboarding && !skipsOnboarding;
  const canLoadApp = isAccepted && profile.isSuccess && !needsOnboarding;
  const { queries: startupQueries, isLoaded } = useStartupData(canLoadApp);
  const banners = [useAdBannerQuery(canLoadApp, true), useHeaderBannerQuery(canLoadApp, true)];
  const isAppReady = useWaitForOptionalData(isLoaded, [experiments, ...banners]);

  useEffect(() => {
    if (needsOnboarding) resetPath(PAGES.ONBOARDING.COMPONENT, { isFirst: true });
  }, [needsOnboarding]);
  useEffect(() => {
    if (isAppReady) continueAfterSignIn();
  }, [isAppReady]);

  return {
    confirm(otpCode) {
      if (!isAccepted)
        signInMutation.mutate({ otpCode: digitsToEn(otpCode), ...toRecipient(field, contact) });
      else for (const query of startupQueries) if (query.isError) query.refetch();
    },
    resend: async () =>
      sendCodeMutation.mutateAsync({
        ...(await createCodeRequest(field, contact)),
        deviceType: DEVICE_TYPE,
        deviceToken: '',
      }),
    isAccepted,
    // Wait for optional data only after all required data is loaded. If a required request fails, the button must stop
    // spinning, so that the user can retry it.
    isConfirming:
      signInMutation.isLoading ||
      (isAccepted && startupQueries.some((query) => query.isFetching)) ||
      (isLoaded && !isAppReady),
    isResending: sendCodeMutation.isLoading,
    error: signInMutation.isError ? signInMutation.error.message : '',
    clearError: signInMutation.reset,
  };
}

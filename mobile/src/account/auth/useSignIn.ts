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
import { useCanOpenApp } from '../../common/useCanOpenApp';
import { useStartupData } from '../../common/useStartupData';
import type { CodeConfirmation, VerificationDetails } from './codeConfirmation';

const HOME_TAB: string = PAGES.MAIN_TAB.STACK.HOME.COMPONENT;

/**
 * Whether a screen other than the home tab should open after the sign-in, for example because the user opened a link.
 */
const hasRequestedScreen = () => {
  const { callbackUrl: requestedScreen } = store.getState().router;
  return requestedScreen !== undefined && requestedScreen.component !== HOME_TAB;
};

/**
 * Signs in with a code and loads the data for the first screen. Then it opens the onboarding questions, the screen that
 * the user requested, or the home tab.
 */
export function useSignIn({ contactType, contact }: VerificationDetails): CodeConfirmation {
  const { access: accessToken } = useAppSelector(authSelector);
  const [skipsOnboarding] = useState(hasRequestedScreen);
  const sendCodeMutation = useAuthenticateMutation();
  const signInMutation = useVerifyMutation((session) => {
    Keyboard.dismiss();
    if (contactType === AuthField.Email) Analytics.logEvent(AnalyticsEvents.VerifyEmail);
    else {
      Analytics.logEvent(AnalyticsEvents.VerifyPhoneNumber);
      Analytics.logEvent(AnalyticsEvents.VerifyPhoneNumberU);
    }
    store.dispatch(startSession(session));
  });

  // If the server rejects the new session, its tokens are removed from the store. The user then needs another code.
  const isCodeAccepted = signInMutation.isSuccess && Boolean(accessToken);
  const experimentsQuery = useUserExperiments(isCodeAccepted, true);
  const profileQuery = useProfileQuery(isCodeAccepted);
  const hasAnsweredOnboarding = Boolean(profileQuery.data?.onboardingQuestions?.onboardFirstDayLastPeriod);
  const needsOnboarding =
    isCodeAccepted && profileQuery.isSuccess && !hasAnsweredOnboarding && !skipsOnboarding;
  const canLoadApp = isCodeAccepted && profileQuery.isSuccess && !needsOnboarding;
  const { queries: startupQueries, isLoaded: isStartupDataLoaded } = useStartupData(canLoadApp);
  const bannerQueries = [useAdBannerQuery(canLoadApp, true), useHeaderBannerQuery(canLoadApp, true)];
  const canContinueAfterSignIn = useCanOpenApp(isStartupDataLoaded, [experimentsQuery, ...bannerQueries]);

  useEffect(() => {
    if (needsOnboarding) resetPath(PAGES.ONBOARDING.COMPONENT, { isFirst: true });
  }, [needsOnboarding]);
  useEffect(() => {
    if (canContinueAfterSignIn) continueAfterSignIn();
  }, [canContinueAfterSignIn]);

  return {
    submitCode(otpCode) {
      if (!isCodeAccepted)
        signInMutation.mutate({ otpCode: digitsToEn(otpCode), ...toRecipient(contactType, contact) });
      else for (const query of startupQueries) if (query.isError) query.refetch();
    },
    resend: async () =>
      sendCodeMutation.mutateAsync({
        ...(await createCodeRequest(contactType, contact)),
        deviceType: DEVICE_TYPE,
        deviceToken: '',
      }),
    isCodeAccepted,
    // The button spins while this is true. After a failed request, `canContinueAfterSignIn` stays false. So check it
    // only when all required data is loaded. Otherwise the button would spin forever, and the user couldn't try again.
    isSubmittingCode:
      signInMutation.isLoading ||
      (isCodeAccepted && startupQueries.some((query) => query.isFetching)) ||
      (isStartupDataLoaded && !canContinueAfterSignIn),
    isResending: sendCodeMutation.isLoading,
    error: signInMutation.isError ? signInMutation.error.message : '',
    clearError: signInMutation.reset,
  };
}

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
import { AuthField, createCodeRequest, recipientOf } from '../../common/contact/contact';
import { continueAfterSignIn } from '../../common/session';
import { useStartupData } from '../../common/useStartupData';
import { useWaitForOptionalData } from '../../common/useWaitForOptionalData';
import type { Confirmation, VerificationSubject } from './confirmation';

const HOME: string = PAGES.MAIN_TAB.STACK.HOME.COMPONENT;

/** A screen of her own wish comes before the first questions. The first tab is no such wish. */
const wantsScreen = () => {
  const { callbackUrl } = store.getState().router;
  return callbackUrl !== undefined && callbackUrl.component !== HOME;
};

/** Signs in with a code, loads what the first screen needs, and opens it. */
export function useSignIn({ field, contact }: VerificationSubject): Confirmation {
  const { access } = useAppSelector(authSelector);
  const [skipsQuestions] = useState(wantsScreen);
  const request = useAuthenticateMutation();
  const verify = useVerifyMutation((session) => {
    Keyboard.dismiss();
    if (field === AuthField.Email) Analytics.logEvent(AnalyticsEvents.VerifyEmail);
    else {
      Analytics.logEvent(AnalyticsEvents.VerifyPhoneNumber);
      Analytics.logEvent(AnalyticsEvents.VerifyPhoneNumberU);
    }
    store.dispatch(startSession(session));
  });

  // A server that refuses the new session has emptied it again: the next code counts anew.
  const isAccepted = verify.isSuccess && Boolean(access);
  const experiments = useUserExperiments(isAccepted, true);
  const profile = useProfileQuery(isAccepted);
  const isKnown = Boolean(profile.data?.onboardingQuestions?.onboardFirstDayLastPeriod);
  const isNew = isAccepted && profile.isSuccess && !isKnown && !skipsQuestions;
  const goesOn = isAccepted && profile.isSuccess && !isNew;
  const { queries, isLoaded } = useStartupData(goesOn);
  const banners = [useAdBannerQuery(goesOn, true), useHeaderBannerQuery(goesOn, true)];
  const isReady = useWaitForOptionalData(isLoaded, [experiments, ...banners]);

  useEffect(() => {
    if (isNew) resetPath(PAGES.ONBOARDING.COMPONENT, { isFirst: true });
  }, [isNew]);
  useEffect(() => {
    if (isReady) continueAfterSignIn();
  }, [isReady]);

  return {
    confirm(otpCode) {
      if (!isAccepted) verify.mutate({ otpCode: digitsToEn(otpCode), ...recipientOf(field, contact) });
      else for (const load of queries) if (load.isError) load.refetch();
    },
    resend: async () =>
      request.mutateAsync({
        ...(await createCodeRequest(field, contact)),
        deviceType: DEVICE_TYPE,
        deviceToken: '',
      }),
    isAccepted,
    // What may be missing holds nobody up who has to ask again for the rest.
    isConfirming:
      verify.isLoading || (isAccepted && queries.some((load) => load.isFetching)) || (isLoaded && !isReady),
    isResending: request.isLoading,
    error: verify.isError ? verify.error.message : '',
    clearError: verify.reset,
  };
}

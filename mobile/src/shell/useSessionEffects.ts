import { useMattermost } from '@mirvela/chat';
import { ENV, isWeb, MAX_CONTAINER_WIDTH, PushNotification } from '@mirvela/core';
import {
  authSelector,
  DEVICE_TYPE,
  FeatureFlagState,
  FeatureFlagType,
  internationalPhone,
  useAppSelector,
  useFeatureFlag,
  useProfileQuery,
  useUpdateFCMMutation,
} from '@mirvela/data';
import { followScreens, getCurrentPath, navigationRef, PAGES, useDeepLink } from '@mirvela/navigation';
import { Analytics, setCurrentScreenName } from '@mirvela/telemetry';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useWindowDimensions } from 'react-native';
import { GapifyTokens, useGapify } from '../support/widget';
import { keepsChatOpen, showsSupport, supportMargin } from './placement';
import { guardScreen } from './session';

const PUSH_DELAY = 500;
const SUPPORT_DELAY = 300;

const currentScreen = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined);

/** Ties the session to push messages, chat, support and analytics. `open` says that the screens stand. */
export function useSessionEffects(ready: boolean, open: boolean) {
  const { access } = useAppSelector(authSelector);
  const signedIn = Boolean(access) && ready;
  const { width } = useWindowDimensions();
  const { deepLink } = useDeepLink();
  const flags = useFeatureFlag(signedIn);
  const flagsKnown = flags.isSuccess || flags.isError;
  const chatHidden = flags.featureStates[FeatureFlagType.HideTelehealth] === FeatureFlagState.Flagged;
  const { data: profile } = useProfileQuery(signedIn, true);
  const { mutate: registerDevice } = useUpdateFCMMutation();
  const { me, initializeFetchApi, initializeWSM, wsm, reset: resetChat } = useMattermost();
  const support = useGapify();

  useEffect(() => {
    PushNotification.init(ENV, deepLink);
    return () => PushNotification.unsubscribe();
  }, [deepLink]);

  const registerPush = useEffectEvent(async () => {
    const token = await PushNotification.requestPermission()
      .then(() => PushNotification.getToken())
      .catch(() => '');
    if (!token) return;
    if (profile?.accountId)
      Analytics.setUser(profile.accountId, {
        [isWeb ? 'device_token' : 'mobile_token']: token,
        mobile: internationalPhone(profile.phone),
        firstName: profile.firstName,
        lastName: profile.lastName,
        birthday: profile.onboardingQuestions?.onboardBirthdate?.toString(),
      });
    registerDevice({ fcmToken: token, deviceType: DEVICE_TYPE });
  });
  useEffect(() => {
    if (!access || !ready || !open) return;
    const timer = setTimeout(registerPush, PUSH_DELAY);
    return () => clearTimeout(timer);
  }, [access, ready, open]);

  useEffect(() => {
    if (!access) {
      wsm.close();
      resetChat();
      support.reset();
    } else if (open && ready && flagsKnown && !chatHidden && currentScreen() !== PAGES.NO_INTERNET.COMPONENT)
      initializeFetchApi();
  }, [access, open, ready, flagsKnown, chatHidden, wsm, resetChat, support, initializeFetchApi]);

  const followChat = useEffectEvent(() => {
    if (!keepsChatOpen(currentScreen())) wsm.close();
    else if (!chatHidden) initializeWSM();
  });
  useEffect(() => {
    if (me.token) followChat();
  }, [me.token]);

  const placeSupport = useEffectEvent(async () => {
    if (!profile?.accountId || !showsSupport(currentScreen())) return support.hideGapify();
    const { accountId, phone, email, firstName, lastName, avatar } = profile;
    const name = [firstName, lastName].filter(Boolean).join(' ');
    const phoneNumber = phone ? `+98${phone.slice(1)}` : undefined;
    const user = { accountId, phoneNumber, email, name, avatarUrl: avatar };
    try {
      await support.initialize({ token: GapifyTokens.Mobile, user });
    } catch {
      return;
    }
    support.setDimension({
      // She may have gone on meanwhile: the screen on top now decides.
      marginBottom: supportMargin(currentScreen()),
      containerWidth: MAX_CONTAINER_WIDTH,
      bodyWidth: width,
    });
    support.showGapify();
  });
  const accountId = profile?.accountId;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const followSupport = useEffectEvent(() => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => placeSupport(), SUPPORT_DELAY);
  });
  // A new width or another profile moves the button.
  useEffect(() => {
    if (width || accountId) followSupport();
    return () => clearTimeout(timer.current);
  }, [width, accountId]);

  const lastView = useRef('');
  const report = useEffectEvent(() => {
    const route = navigationRef.getCurrentRoute();
    if (!route) return;
    // A list that notes its filters in its address is still the same view.
    const view = `${route.key} ${String(getCurrentPath()).split('?')[0]}`;
    if (view === lastView.current) return;
    lastView.current = view;
    Analytics.trackScreenView(route.name, route.params as Record<string, unknown>);
    setCurrentScreenName(route.name);
  });

  useEffect(
    () =>
      followScreens(() => {
        guardScreen();
        followChat();
        followSupport();
        report();
      }),
    [],
  );
}

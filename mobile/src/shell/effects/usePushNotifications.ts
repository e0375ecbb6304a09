import { ENV, isWeb, PushNotification } from '@mirvela/core';
import { toInternationalPhone } from '@mirvela/data/src/account/profile';
import { DEVICE_TYPE, useUpdateFCMMutation } from '@mirvela/data/src/account/session';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { store } from '@mirvela/data/src/store/store';
import { useDeepLink } from '@mirvela/navigation';
import { Analytics } from '@mirvela/telemetry';
import { useEffect, useEffectEvent, useRef } from 'react';

const REGISTRATION_DELAY_MS = 500;

/**
 * Opens the links of pressed push messages. Sends the device's push token to the server whenever the access token
 * changes.
 */
export function usePushNotifications(accessToken: string | undefined, profile: AccountProfile | undefined) {
  const { deepLink } = useDeepLink();
  const { mutate: registerDevice } = useUpdateFCMMutation();

  useEffect(() => {
    PushNotification.init(ENV, deepLink);
    return () => PushNotification.unsubscribe();
  }, [deepLink]);

  // Request the permission only once: if the user closes the dialog several times, browsers stop showing it.
  const hasRequestedPermission = useRef(false);
  async function checkOrRequestPushPermission() {
    if (hasRequestedPermission.current) return PushNotification.checkPermission();
    hasRequestedPermission.current = true;
    await PushNotification.requestPermission();
    return true;
  }

  const registerForPush = useEffectEvent(async () => {
    const { signIn: signInId } = store.getState().auth;
    const pushToken = await checkOrRequestPushPermission()
      .then((isAllowed) => (isAllowed ? PushNotification.getToken() : ''))
      .catch(() => '');
    // Getting the push token can take long. Don't register the device if the user has signed out in the meantime, or if
    // somebody else has signed in.
    const { access: currentAccessToken, signIn: currentSignInId } = store.getState().auth;
    if (!pushToken || !currentAccessToken || currentSignInId !== signInId) return;
    if (profile?.accountId)
      Analytics.setUser(profile.accountId, {
        [isWeb ? 'device_token' : 'mobile_token']: pushToken,
        mobile: toInternationalPhone(profile.phone),
        firstName: profile.firstName,
        lastName: profile.lastName,
        birthday: profile.onboardingQuestions?.onboardBirthdate?.toString(),
      });
    registerDevice({ fcmToken: pushToken, deviceType: DEVICE_TYPE });
  });
  useEffect(() => {
    if (!accessToken) return;
    const timer = setTimeout(registerForPush, REGISTRATION_DELAY_MS);
    return () => clearTimeout(timer);
  }, [accessToken]);
}

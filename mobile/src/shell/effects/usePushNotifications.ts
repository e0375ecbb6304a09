import { ENV, isWeb, PushNotification } from '@mirvela/core';
import { toInternationalPhone } from '@mirvela/data/src/account/profile';
import { DEVICE_TYPE, useUpdateFCMMutation } from '@mirvela/data/src/account/session';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { store } from '@mirvela/data/src/store/store';
import { useDeepLink } from '@mirvela/navigation';
import { Analytics } from '@mirvela/telemetry';
import { useEffect, useEffectEvent, useRef } from 'react';

const DELAY = 500;

/** Opens what push messages lead to, and tells the server under each new access token where to send them. */
export function usePushNotifications(access: string | undefined, profile: AccountProfile | undefined) {
  const { deepLink } = useDeepLink();
  const { mutate: registerDevice } = useUpdateFCMMutation();

  useEffect(() => {
    PushNotification.init(ENV, deepLink);
    return () => PushNotification.unsubscribe();
  }, [deepLink]);

  // Browsers stop asking when she has closed their question a few times.
  const hasAsked = useRef(false);
  async function isAllowed() {
    if (hasAsked.current) return PushNotification.checkPermission();
    hasAsked.current = true;
    await PushNotification.requestPermission();
    return true;
  }

  const register = useEffectEvent(async () => {
    const { signIn } = store.getState().auth;
    const token = await isAllowed()
      .then((allowed) => (allowed ? PushNotification.getToken() : ''))
      .catch(() => '');
    // The push service may answer late: by then she may have signed out, or somebody else in.
    const now = store.getState().auth;
    if (!token || !now.access || now.signIn !== signIn) return;
    if (profile?.accountId)
      Analytics.setUser(profile.accountId, {
        [isWeb ? 'device_token' : 'mobile_token']: token,
        mobile: toInternationalPhone(profile.phone),
        firstName: profile.firstName,
        lastName: profile.lastName,
        birthday: profile.onboardingQuestions?.onboardBirthdate?.toString(),
      });
    registerDevice({ fcmToken: token, deviceType: DEVICE_TYPE });
  });
  useEffect(() => {
    if (!access) return;
    const timer = setTimeout(register, DELAY);
    return () => clearTimeout(timer);
  }, [access]);
}

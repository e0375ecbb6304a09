import { ENV, isWeb, PushNotification } from '@mirvela/core';
import { internationalPhone } from '@mirvela/data/src/account/profile';
import { DEVICE_TYPE, useUpdateFCMMutation } from '@mirvela/data/src/account/session';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { useDeepLink } from '@mirvela/navigation';
import { Analytics } from '@mirvela/telemetry';
import { useEffect, useEffectEvent } from 'react';

const DELAY = 500;

/** Opens what push messages lead to, and tells the server under each new access token where to send them. */
export function usePush(access: string | undefined, profile: AccountProfile | undefined) {
  const { deepLink } = useDeepLink();
  const { mutate: registerDevice } = useUpdateFCMMutation();

  useEffect(() => {
    PushNotification.init(ENV, deepLink);
    return () => PushNotification.unsubscribe();
  }, [deepLink]);

  const register = useEffectEvent(async () => {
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
    if (!access) return;
    const timer = setTimeout(register, DELAY);
    return () => clearTimeout(timer);
  }, [access]);
}

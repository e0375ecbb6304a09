/*
 * Reports events and users to Metrix. `init` stores the client only after it has been initialized,
 * so earlier calls are dropped. `track` sends only events that have a token for the current
 * platform, and `setUser` fills missing texts with empty strings.
 */
import { Date } from '@mirvela/date';
import { Platform } from 'react-native';
import { createMetrixSubstitute } from '../clients/substitutes';
import type { AnalyticsProperties, MetrixClient } from '../clients/types';
import { METRIX_APP_ID, METRIX_CODES } from '../config';
import type { AnalyticsUserWithPhoneField } from '../user';

/** Metrix needs a full date, but only the Jalali year of birth is known. Returns 1 June, in milliseconds. */
const getApproximateBirthday = (jalaliYear: string) =>
  Date().calendar('jalali').year(Number(jalaliYear)).calendar('gregory').month(5).date(1).unix() * 1000;

export const Metrix = {
  client: undefined as MetrixClient | undefined,

  async init() {
    const client = createMetrixSubstitute();
    await client.initialize(METRIX_APP_ID);
    this.client = client;
  },

  track(name: string, properties: AnalyticsProperties = {}) {
    // On Android, `log_out` gives `'qeqzs'`. `start_from_home` has no web token, so the web sends
    // nothing for it.
    const token = METRIX_CODES[name]?.[Platform.OS as 'android' | 'ios' | 'web'];
    if (token) this.client?.sendEvent(token, properties);
  },

  setUser(id: string, user: AnalyticsUserWithPhoneField) {
    // `mobile_token` wins over `device_token`. The result is sent twice, as `pushToken` and as the
    // attribute `fcm`.
    const pushToken = user.mobile_token ?? user.device_token ?? '';
    this.client?.setUser({
      id,
      firstName: user.firstName ?? '',
      lastName: user.lastName ?? '',
      email: user.email ?? '',
      phoneNumber: user.phone ?? '',
      ...(user.birthday && { birthday: getApproximateBirthday(user.birthday) }),
      pushToken,
      attributes: { fcm: pushToken },
    });
  },

  resetUser() {
    this.client?.deleteUserId();
  },
};

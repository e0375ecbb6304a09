import { Platform } from 'react-native';
import { METRIX_APP_ID, METRIX_CODES } from '../config';
import { localMetrix } from '../localClients';
import type { MetrixClient, Properties } from '../roles';
import type { PhoneUser } from '../user';

export const Metrix = {
  client: undefined as MetrixClient | undefined,

  async init() {
    const client = localMetrix();
    await client.initialize(METRIX_APP_ID);
    this.client = client;
  },

  track(name: string, properties: Properties = {}) {
    const token = METRIX_CODES[name]?.[Platform.OS as 'android' | 'ios' | 'web'];
    if (token) this.client?.sendEvent(token, properties);
  },

  setUser(id: string, user: PhoneUser) {
    const pushToken = user.mobile_token ?? user.device_token ?? '';
    this.client?.setUser({
      id,
      firstName: user.firstName ?? '',
      lastName: user.lastName ?? '',
      email: user.email ?? '',
      phoneNumber: user.phone ?? '',
      pushToken,
      attributes: { fcm: pushToken },
    });
  },

  resetUser() {
    this.client?.deleteUserId();
  },
};

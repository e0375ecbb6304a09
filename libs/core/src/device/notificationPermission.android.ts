import { osVersion } from 'expo-device';
import { PermissionsAndroid } from 'react-native';

const { POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS;

/**
 * Up to Android 12, apps may show notifications without asking. `osVersion` can have several parts, for example
 * "8.1.0".
 */
const isAllowedByDefault = () => Number.parseInt(osVersion ?? '', 10) <= 12;

export const checkPermission = async (): Promise<boolean> =>
  isAllowedByDefault() || PermissionsAndroid.check(POST_NOTIFICATIONS);

/** Asks the user for permission. If the user refuses, rejects with the status that Android returns. */
export async function requestPermission(): Promise<unknown> {
  if (isAllowedByDefault()) return true;
  const status = await PermissionsAndroid.request(POST_NOTIFICATIONS);
  if (status !== 'granted') throw status;
  return status;
}

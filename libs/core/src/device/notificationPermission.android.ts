import { osVersion } from 'expo-device';
import { PermissionsAndroid } from 'react-native';

const { POST_NOTIFICATIONS } = PermissionsAndroid.PERMISSIONS;

/** Up to version 12 every app may show notifications. "8.1.0" is version 8. */
const isFree = () => Number.parseInt(osVersion ?? '', 10) <= 12;

export const checkPermission = async (): Promise<boolean> =>
  isFree() || PermissionsAndroid.check(POST_NOTIFICATIONS);

/** Asks her, and rejects with her answer when it is no. */
export async function requestPermission(): Promise<unknown> {
  if (isFree()) return true;
  const answer = await PermissionsAndroid.request(POST_NOTIFICATIONS);
  if (answer !== 'granted') throw answer;
  return answer;
}

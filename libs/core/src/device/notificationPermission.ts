import { getPermissionsAsync, IosAuthorizationStatus, requestPermissionsAsync } from 'expo-notifications';

export async function checkPermission(): Promise<boolean> {
  const { granted, ios } = await getPermissionsAsync();
  return granted || ios?.status === IosAuthorizationStatus.PROVISIONAL;
}

/** Asks the user for permission. If the user refuses, rejects with the permission status. */
export async function requestPermission(): Promise<unknown> {
  const { granted, status } = await requestPermissionsAsync();
  if (!granted) throw status;
  return status;
}

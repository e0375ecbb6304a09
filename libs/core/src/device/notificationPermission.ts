import { getPermissionsAsync, IosAuthorizationStatus, requestPermissionsAsync } from 'expo-notifications';

export async function checkPermission(): Promise<boolean> {
  const { granted, ios } = await getPermissionsAsync();
  return granted || ios?.status === IosAuthorizationStatus.PROVISIONAL;
}

/** Asks her, and rejects with her answer when it is no. */
export async function requestPermission(): Promise<unknown> {
  const { granted, status } = await requestPermissionsAsync();
  if (!granted) throw status;
  return status;
}

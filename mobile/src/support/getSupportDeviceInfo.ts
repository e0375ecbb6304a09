import { APP, getDeviceInfo, isWeb, PushNotification, versionToBuildNumber } from '@mirvela/core';
import { Platform } from 'react-native';

/** What support needs to know of the device. One that keeps something to itself sends a message all the same. */
export async function getSupportDeviceInfo() {
  const [facts, notificationPermission] = await Promise.all([
    getDeviceInfo().catch(() => undefined),
    PushNotification.checkPermission().catch(() => false),
  ]);
  return {
    version: APP.version.split('-')[0] ?? '',
    buildNumber: isWeb ? undefined : String(versionToBuildNumber(APP.version)),
    nativeBuildNumber: isWeb ? undefined : facts?.buildNumber,
    systemName: facts?.systemName,
    systemVersion: facts?.systemVersion,
    deviceType: Platform.OS,
    notificationPermission,
  };
}

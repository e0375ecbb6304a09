import { APP, getDeviceInfo, isWeb, PushNotification, versionToBuildNumber } from '@mirvela/core';
import { Platform } from 'react-native';

/**
 * Returns device data for messages to the support team. If some of it can't be read, the user can still send the
 * message.
 */
export async function getSupportDeviceInfo() {
  const [deviceInfo, notificationPermission] = await Promise.all([
    getDeviceInfo().catch(() => undefined),
    PushNotification.checkPermission().catch(() => false),
  ]);
  return {
    version: APP.version.split('-')[0] ?? '',
    buildNumber: isWeb ? undefined : String(versionToBuildNumber(APP.version)),
    nativeBuildNumber: isWeb ? undefined : deviceInfo?.buildNumber,
    systemName: deviceInfo?.systemName,
    systemVersion: deviceInfo?.systemVersion,
    deviceType: Platform.OS,
    notificationPermission,
  };
}

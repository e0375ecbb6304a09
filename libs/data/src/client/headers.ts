import {
  type DeviceInfo,
  getDeviceId,
  getDeviceInfo,
  isPWAInstalled,
  isWeb,
  versionToBuildNumber,
} from '@mirvela/core';
import { Platform } from 'react-native';

export type AppInfo = { version?: string; storeName?: string; projectName?: string };

async function getDeviceHeaders(version?: string) {
  if (isWeb) return { 'fingerprint-web': await getDeviceId(), 'pwa-installed': isPWAInstalled };
  // If the device information can't be read, send the requests without it.
  const deviceInfo: Partial<DeviceInfo> = await getDeviceInfo().catch(() => ({}));
  return {
    'build-number': version && versionToBuildNumber(version),
    'native-build-number': deviceInfo.buildNumber,
    'device-id': deviceInfo.installationId,
    'device-brand': deviceInfo.brand,
    'device-name': deviceInfo.model,
    'device-version': deviceInfo.systemVersion,
    'is-emulator': deviceInfo.isEmulator,
    'has-gms': deviceInfo.hasGoogleServices,
    'has-hms': deviceInfo.hasHuaweiServices,
  };
}

/** Headers about the device and the app that are sent with every request. Empty ones are left out. */
export async function getDefaultHeaders({ version, storeName, projectName }: AppInfo) {
  const headers = {
    'Content-Type': 'application/json;charset=utf-8',
    version,
    'store-name': storeName,
    'project-name': projectName,
    'device-type': Platform.OS,
    ...(await getDeviceHeaders(version)),
  };
  return Object.fromEntries(
    Object.entries(headers).flatMap(([name, value]) =>
      value === undefined || value === '' ? [] : [[name, String(value)]],
    ),
  );
}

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

async function deviceHeaders(version?: string) {
  if (isWeb) return { 'fingerprint-web': await getDeviceId(), 'pwa-installed': isPWAInstalled };
  // A phone that keeps something to itself must reach the servers all the same.
  const facts: Partial<DeviceInfo> = await getDeviceInfo().catch(() => ({}));
  return {
    'build-number': version && versionToBuildNumber(version),
    'native-build-number': facts.buildNumber,
    'device-id': facts.uniqueId,
    'device-brand': facts.brand,
    'device-name': facts.model,
    'device-version': facts.systemVersion,
    'is-emulator': facts.isEmulator,
    'has-gms': facts.hasGoogleServices,
    'has-hms': facts.hasHuaweiServices,
  };
}

/** What every request tells of the device and the app. A header without a value is left out. */
export async function getDefaultHeaders({ version, storeName, projectName }: AppInfo) {
  const headers = {
    'Content-Type': 'application/json;charset=utf-8',
    version,
    'store-name': storeName,
    'project-name': projectName,
    'device-type': Platform.OS,
    ...(await deviceHeaders(version)),
  };
  return Object.fromEntries(
    Object.entries(headers).flatMap(([name, value]) =>
      value === undefined || value === '' ? [] : [[name, String(value)]],
    ),
  );
}

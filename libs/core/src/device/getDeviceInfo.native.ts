import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';
import { hasGms, hasHms } from 'react-native-device-info';
import type { DeviceInfo } from './deviceInfo';

export async function getDeviceId(): Promise<string> {
  if (Platform.OS === 'android') return Application.getAndroidId() ?? '';
  return (await Application.getIosIdForVendorAsync()) ?? '';
}

export async function getDeviceInfo(): Promise<DeviceInfo> {
  return {
    installationId: await getDeviceId(),
    brand: Device.brand ?? '',
    model: Device.modelName ?? '',
    systemName: Device.osName ?? '',
    systemVersion: Device.osVersion ?? '',
    buildNumber: Application.nativeBuildVersion ?? '',
    bundleId: Application.applicationId ?? '',
    isEmulator: !Device.isDevice,
    hasGoogleServices: await hasGms(),
    hasHuaweiServices: await hasHms(),
  };
}

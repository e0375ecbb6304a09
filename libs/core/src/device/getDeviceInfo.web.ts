import { detectBrowser } from '../browser';
import type { DeviceInfo } from './deviceInfo';
import { storage } from './storage';

const STORAGE_KEY = 'fingerprint';
let deviceIdPromise: Promise<string> | undefined;

async function loadOrCreateDeviceId(): Promise<string> {
  const storedId = await storage.getItem(STORAGE_KEY).catch(() => null);
  if (storedId) return storedId;
  const bytes = window.crypto.getRandomValues(new Uint8Array(16));
  const id = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  await storage.setItem(STORAGE_KEY, id).catch(() => undefined);
  return id;
}

/** A random ID that is created once and stored in this browser. It contains no information about the user. */
export function getDeviceId(): Promise<string> {
  deviceIdPromise ??= loadOrCreateDeviceId();
  return deviceIdPromise;
}

export async function getDeviceInfo(): Promise<DeviceInfo> {
  const browser = detectBrowser(window.navigator.userAgent, window.navigator.maxTouchPoints);
  return {
    installationId: await getDeviceId(),
    brand: browser.name,
    model: browser.name,
    systemName: browser.os,
    systemVersion: '',
    buildNumber: '',
    bundleId: '',
    isEmulator: false,
  };
}

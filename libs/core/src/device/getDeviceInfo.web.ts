import { detectBrowser } from '../browser';
import type { DeviceInfo } from './deviceInfo';
import { storage } from './storage';

const KEY = 'fingerprint';
let known: Promise<string> | undefined;

async function readOrMakeId(): Promise<string> {
  const stored = await storage.getItem(KEY).catch(() => null);
  if (stored) return stored;
  const bytes = window.crypto.getRandomValues(new Uint8Array(16));
  const id = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  await storage.setItem(KEY, id).catch(() => undefined);
  return id;
}

/** A random id, made once and kept in this browser: it tells nothing about its user. */
export function getDeviceId(): Promise<string> {
  known ??= readOrMakeId();
  return known;
}

export async function getDeviceInfo(): Promise<DeviceInfo> {
  const browser = detectBrowser(window.navigator.userAgent, window.navigator.maxTouchPoints);
  return {
    uniqueId: await getDeviceId(),
    brand: browser.name,
    model: browser.name,
    systemName: browser.os,
    systemVersion: '',
    buildNumber: '',
    bundleId: '',
    isEmulator: false,
  };
}

import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import type { StoredKey } from './storageKeys';

/** What signs her in, by the name under which the system's keystore keeps it. */
const SECRETS: Record<string, string> = { 'persist:root': 'persist.root', REFRESH: 'REFRESH' };
/** Stands in the plain storage, which goes with the app. */
const INSTALLED: StoredKey = 'installed';

// Messages are also looked for while the phone is locked.
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

/**
 * Takes over what an older version has left in plain text. An iPhone keeps secrets when the app is deleted: a new
 * installation begins without them.
 */
async function takeOver() {
  const keys = Object.keys(SECRETS);
  const plain = new Map(await AsyncStorage.multiGet([INSTALLED, ...keys]));
  const isNew = !plain.get(INSTALLED);
  for (const [key, name] of Object.entries(SECRETS)) {
    const text = plain.get(key);
    if (text) await SecureStore.setItemAsync(name, text, OPTIONS);
    else if (isNew) await SecureStore.deleteItemAsync(name, OPTIONS);
  }
  // In this order: whoever is interrupted anywhere finds all of it at the next start.
  if (isNew) await AsyncStorage.setItem(INSTALLED, 'true');
  if (keys.some((key) => plain.get(key))) await AsyncStorage.multiRemove(keys);
}

let isTakenOver: Promise<boolean> | undefined;

/** The secret's name in the keystore, or nothing for what may lie open. */
async function secretName(key: StoredKey): Promise<string | undefined> {
  const name = SECRETS[key];
  if (!name) return undefined;
  // A keystore that refuses signs nobody out: what lies open stays in use until a later start takes it over.
  isTakenOver ??= takeOver().then(
    () => true,
    () => false,
  );
  return (await isTakenOver) ? name : undefined;
}

/** Small texts kept on the device. Every call may fail: a full or forbidden storage is the caller's to bear. */
export const storage = {
  async getItem(key: StoredKey): Promise<string | null> {
    const name = await secretName(key);
    return name ? SecureStore.getItemAsync(name, OPTIONS) : AsyncStorage.getItem(key);
  },
  async setItem(key: StoredKey, value: string): Promise<void> {
    const name = await secretName(key);
    await (name ? SecureStore.setItemAsync(name, value, OPTIONS) : AsyncStorage.setItem(key, value));
  },
  async removeItem(key: StoredKey): Promise<void> {
    const name = await secretName(key);
    await (name ? SecureStore.deleteItemAsync(name, OPTIONS) : AsyncStorage.removeItem(key));
  },
  getAllKeys: async (): Promise<readonly string[]> => [
    ...(await AsyncStorage.getAllKeys()),
    ...Object.keys(SECRETS),
  ],
};

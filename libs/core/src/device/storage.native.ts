import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import type { StoredKey } from './storageKeys';

/** Session data is stored encrypted, in the system's keystore. Maps each storage key to its name there. */
const KEYSTORE_NAMES: Record<string, string> = { 'persist:root': 'persist.root', REFRESH: 'REFRESH' };
/** Marks an existing installation. It is in the unencrypted storage, which is deleted together with the app. */
const INSTALLED_KEY: StoredKey = 'installed';

// The app also checks for new messages while the phone is locked, and needs the session for that.
const KEYSTORE_OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

/**
 * Moves the session of older app versions from the unencrypted storage to the keystore. iPhones keep keystore entries
 * when the app is deleted, so a new installation deletes them first.
 */
async function migrateSession() {
  const keys = Object.keys(KEYSTORE_NAMES);
  const unencryptedValues = new Map(await AsyncStorage.multiGet([INSTALLED_KEY, ...keys]));
  const isNewInstallation = !unencryptedValues.get(INSTALLED_KEY);
  for (const [key, name] of Object.entries(KEYSTORE_NAMES)) {
    const value = unencryptedValues.get(key);
    if (value) await SecureStore.setItemAsync(name, value, KEYSTORE_OPTIONS);
    else if (isNewInstallation) await SecureStore.deleteItemAsync(name, KEYSTORE_OPTIONS);
  }
  // Delete the unencrypted values last. If the app is closed before that, the next start repeats the migration.
  if (isNewInstallation) await AsyncStorage.setItem(INSTALLED_KEY, 'true');
  if (keys.some((key) => unencryptedValues.get(key))) await AsyncStorage.multiRemove(keys);
}

let migrationPromise: Promise<boolean> | undefined;

/** Returns undefined for keys that belong in the unencrypted storage. */
async function getKeystoreName(key: StoredKey): Promise<string | undefined> {
  const name = KEYSTORE_NAMES[key];
  if (!name) return undefined;
  // If the migration fails, keep using the unencrypted storage until the next start. Otherwise the user would be
  // signed out.
  migrationPromise ??= migrateSession().then(
    () => true,
    () => false,
  );
  return (await migrationPromise) ? name : undefined;
}

/** Every method can reject, for example if the storage is full. The caller has to handle that. */
export const storage = {
  async getItem(key: StoredKey): Promise<string | null> {
    const name = await getKeystoreName(key);
    return name ? SecureStore.getItemAsync(name, KEYSTORE_OPTIONS) : AsyncStorage.getItem(key);
  },
  async setItem(key: StoredKey, value: string): Promise<void> {
    const name = await getKeystoreName(key);
    await (name ? SecureStore.setItemAsync(name, value, KEYSTORE_OPTIONS) : AsyncStorage.setItem(key, value));
  },
  async removeItem(key: StoredKey): Promise<void> {
    const name = await getKeystoreName(key);
    await (name ? SecureStore.deleteItemAsync(name, KEYSTORE_OPTIONS) : AsyncStorage.removeItem(key));
  },
  getAllKeys: async (): Promise<readonly string[]> => [
    ...(await AsyncStorage.getAllKeys()),
    ...Object.keys(KEYSTORE_NAMES),
  ],
};

import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';

/** What signs her in, by the name under which the system's keystore keeps it. */
const SECRETS: Record<string, string> = { 'persist:root': 'persist.root', REFRESH: 'REFRESH' };
/** Stands in the plain storage, which goes with the app. */
const INSTALLED = 'installed';

// Messages are also looked for while the phone is locked.
const OPTIONS = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

/** Takes over what an older version has left in plain text. An iPhone keeps secrets when the app is deleted. */
async function takeOver() {
  const isNew = (await AsyncStorage.getItem(INSTALLED)) === null;
  for (const [key, name] of Object.entries(SECRETS)) {
    const plain = await AsyncStorage.getItem(key);
    if (plain !== null) {
      await SecureStore.setItemAsync(name, plain, OPTIONS);
      await AsyncStorage.removeItem(key);
    } else if (isNew) await SecureStore.deleteItemAsync(name, OPTIONS);
  }
  if (isNew) await AsyncStorage.setItem(INSTALLED, 'true');
}

let ready: Promise<void> | undefined;

/** The secret's name in the keystore, or nothing for what may lie open. */
async function secretName(key: string): Promise<string | undefined> {
  const name = SECRETS[key];
  if (!name) return undefined;
  ready ??= takeOver().catch((failure) => {
    ready = undefined;
    throw failure;
  });
  await ready;
  return name;
}

/** Small texts kept on the device. Every call may fail: a full or forbidden storage is the caller's to bear. */
export const storage = {
  async getItem(key: string): Promise<string | null> {
    const name = await secretName(key);
    return name ? SecureStore.getItemAsync(name, OPTIONS) : AsyncStorage.getItem(key);
  },
  async setItem(key: string, value: string): Promise<void> {
    const name = await secretName(key);
    await (name ? SecureStore.setItemAsync(name, value, OPTIONS) : AsyncStorage.setItem(key, value));
  },
  async removeItem(key: string): Promise<void> {
    const name = await secretName(key);
    await (name ? SecureStore.deleteItemAsync(name, OPTIONS) : AsyncStorage.removeItem(key));
  },
  multiGet: async (keys: string[]): Promise<Record<string, string>> =>
    Object.fromEntries(
      (await AsyncStorage.multiGet(keys)).filter((pair): pair is [string, string] => pair[1] !== null),
    ),
};

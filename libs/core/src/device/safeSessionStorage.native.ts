import type { StoredKey } from './storageKeys';

const values = new Map<string, string>();

/** Keeps values in memory until the app is closed, like the session storage of a browser tab. */
export const safeSessionStorage = {
  getItem: (key: StoredKey): string | null => values.get(key) ?? null,
  setItem(key: StoredKey, value: string) {
    values.set(key, value);
  },
  removeItem(key: StoredKey) {
    values.delete(key);
  },
  getAllKeys: () => [...values.keys()],
};

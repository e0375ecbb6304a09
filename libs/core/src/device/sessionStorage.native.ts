import type { StoredKey } from './storageKeys';

const values = new Map<string, string>();

/** On a phone a session is the running app. */
export const sessionStorage = {
  getItem: (key: StoredKey): string | null => values.get(key) ?? null,
  setItem(key: StoredKey, value: string) {
    values.set(key, value);
  },
  removeItem(key: StoredKey) {
    values.delete(key);
  },
  getAllKeys: () => [...values.keys()],
};

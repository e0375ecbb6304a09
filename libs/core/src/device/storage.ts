import type { StoredKey } from './storageKeys';

/** Stores nothing. Used in Node, where the gateway imports code that it shares with the app. */
export const storage = {
  getItem: async (_key: StoredKey): Promise<string | null> => null,
  setItem: async (_key: StoredKey, _value: string) => {},
  removeItem: async (_key: StoredKey) => {},
  getAllKeys: async (): Promise<readonly string[]> => [],
};

import type { StoredKey } from './storageKeys';

/** Stores nothing. Used in Node: the development server (the gateway) shares code with the app, but has no storage. */
export const storage = {
  getItem: async (_key: StoredKey): Promise<string | null> => null,
  setItem: async (_key: StoredKey, _value: string) => {},
  removeItem: async (_key: StoredKey) => {},
  getAllKeys: async (): Promise<readonly string[]> => [],
};

import type { StoredKey } from './storageKeys';

/** Node, where the gateway loads shared code, keeps nothing. */
export const storage = {
  getItem: async (_key: StoredKey): Promise<string | null> => null,
  setItem: async (_key: StoredKey, _value: string) => {},
  removeItem: async (_key: StoredKey) => {},
  getAllKeys: async (): Promise<readonly string[]> => [],
};

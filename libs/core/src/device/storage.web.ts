import type { StoredKey } from './storageKeys';

function local<Result>(use: (storage: globalThis.Storage) => Result): Promise<Result> {
  // Reading the member itself fails where the browser keeps nothing.
  return new Promise((resolve) => resolve(use(window.localStorage)));
}

/** Small texts kept on the device. Every call may fail: a full or forbidden storage is the caller's to bear. */
export const storage = {
  getItem: (key: StoredKey) => local((store) => store.getItem(key)),
  setItem: (key: StoredKey, value: string) => local((store) => store.setItem(key, value)),
  removeItem: (key: StoredKey) => local((store) => store.removeItem(key)),
  getAllKeys: (): Promise<readonly string[]> => local((store) => Object.keys(store)),
};

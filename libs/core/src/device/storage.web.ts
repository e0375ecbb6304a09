import type { StoredKey } from './storageKeys';

function withLocalStorage<Result>(callback: (storage: globalThis.Storage) => Result): Promise<Result> {
  // If the browser blocks storage, even reading `window.localStorage` throws. Inside the promise, that becomes a
  // rejection.
  return new Promise((resolve) => resolve(callback(window.localStorage)));
}

/** Every method can reject, for example if the storage is full or blocked. The caller has to handle that. */
export const storage = {
  getItem: (key: StoredKey) => withLocalStorage((store) => store.getItem(key)),
  setItem: (key: StoredKey, value: string) => withLocalStorage((store) => store.setItem(key, value)),
  removeItem: (key: StoredKey) => withLocalStorage((store) => store.removeItem(key)),
  getAllKeys: (): Promise<readonly string[]> => withLocalStorage((store) => Object.keys(store)),
};

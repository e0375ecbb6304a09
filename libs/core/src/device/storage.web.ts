type KeyValues = Record<string, string>;

function local<Result>(use: (storage: globalThis.Storage) => Result): Promise<Result> {
  // Reading the member itself fails where the browser keeps nothing.
  return new Promise((resolve) => resolve(use(window.localStorage)));
}

/** Small texts kept on the device. Every call may fail: a full or forbidden storage is the caller's to bear. */
export const storage = {
  getItem: (key: string) => local((store) => store.getItem(key)),
  setItem: (key: string, value: string) => local((store) => store.setItem(key, value)),
  removeItem: (key: string) => local((store) => store.removeItem(key)),
  multiGet: (keys: string[]): Promise<KeyValues> =>
    local((store) =>
      Object.fromEntries(
        keys.flatMap((key) => (store.getItem(key) === null ? [] : [[key, store.getItem(key) ?? '']])),
      ),
    ),
};

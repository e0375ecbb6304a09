import type { StoredKey } from './storageKeys';

/** Keeps values until the tab is closed. If the browser blocks storage, all methods do nothing instead of throwing. */
export const safeSessionStorage = {
  getItem(key: StoredKey): string | null {
    try {
      return window.sessionStorage.getItem(key);
    } catch {
      return null;
    }
  },
  setItem(key: StoredKey, value: string) {
    try {
      window.sessionStorage.setItem(key, value);
    } catch {}
  },
  removeItem(key: StoredKey) {
    try {
      window.sessionStorage.removeItem(key);
    } catch {}
  },
  getAllKeys(): string[] {
    try {
      return Object.keys(window.sessionStorage);
    } catch {
      return [];
    }
  },
};

import type { StoredKey } from './storageKeys';

/** Texts that live as long as the tab. Where the browser keeps nothing, nothing is kept and nothing fails. */
export const sessionStorage = {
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

/** Texts that live as long as the tab. Where the browser keeps nothing, nothing is kept and nothing fails. */
export const sessionStorage = {
  getItem(key: string): string | null {
    try {
      return window.sessionStorage.getItem(key);
    } catch {
      return null;
    }
  },
  setItem(key: string, value: string) {
    try {
      window.sessionStorage.setItem(key, value);
    } catch {}
  },
  removeItem(key: string) {
    try {
      window.sessionStorage.removeItem(key);
    } catch {}
  },
};

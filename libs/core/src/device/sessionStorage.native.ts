const values = new Map<string, string>();

/** On a phone a session is the running app. */
export const sessionStorage = {
  getItem: (key: string): string | null => values.get(key) ?? null,
  setItem(key: string, value: string) {
    values.set(key, value);
  },
  removeItem(key: string) {
    values.delete(key);
  },
};

/** Node, where the gateway loads shared code, keeps nothing. */
export const storage = {
  getItem: async (_key: string): Promise<string | null> => null,
  setItem: async (_key: string, _value: string) => {},
  removeItem: async (_key: string) => {},
  multiGet: async (_keys: string[]): Promise<Record<string, string>> => ({}),
};

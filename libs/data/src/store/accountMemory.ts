type Id = number | string;
type Memory = Map<string, unknown>;

const memories = new Map<string, Memory>();

/**
 * Returns the unsaved input of an account. It is kept in memory only, because it can contain health data. Without an
 * account id, this returns a new map each time, so nothing is remembered.
 */
export function getAccountMemory(account?: Id): Memory {
  const memory = memories.get(String(account)) ?? new Map();
  if (account) memories.set(String(account), memory);
  return memory;
}

/** Called on sign-out. Forms that close afterwards still write to the old maps, which nothing reads any more. */
export const clearAccountMemories = () => memories.clear();

/** Every entry has a `read` method. It returns undefined if the user hasn't entered anything. */
const hasInput = (entry: unknown) => (entry as { read: () => unknown }).read() !== undefined;

export const hasUnsavedInput = () =>
  [...memories.values()].some((memory) => [...memory.values()].some(hasInput));

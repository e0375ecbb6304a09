type Id = number | string;
type Memory = Map<string, unknown>;

const memories = new Map<string, Memory>();

/**
 * What a user has entered and the server may not have, for as long as the app runs. It may tell of her health: it is in
 * no storage, and nobody else finds it. Of whom nobody knows, nothing is remembered.
 */
export function getAccountMemory(account?: Id): Memory {
  const memory = memories.get(String(account)) ?? new Map();
  if (account) memories.set(String(account), memory);
  return memory;
}

/** Whoever signs out takes it along: what still closes or fails then has a memory that nobody reads. */
export const clearAccountMemories = () => memories.clear();

/** What is kept tells by itself whether she has written or changed anything. */
const isFilled = (kept: unknown) => (kept as { read: () => unknown }).read() !== undefined;

export const hasUnsavedInput = () =>
  [...memories.values()].some((memory) => [...memory.values()].some(isFilled));

type Id = number | string;
/** Unsaved input, by the name of the form or text field. */
type UnsavedInputs = Map<string, unknown>;

const unsavedInputByAccount = new Map<string, UnsavedInputs>();

/**
 * Returns the map in which forms keep the unsaved input of an account. It is never stored on the device, because it can
 * contain health data. Without an account id, this returns a new map each time, so nothing is remembered.
 */
export function getUnsavedInputs(accountId?: Id): UnsavedInputs {
  const unsavedInputs = unsavedInputByAccount.get(String(accountId)) ?? new Map();
  if (accountId) unsavedInputByAccount.set(String(accountId), unsavedInputs);
  return unsavedInputs;
}

/** Called on sign-out. Forms that close afterwards still write to the old maps, which nothing reads any more. */
export const clearUnsavedInput = () => unsavedInputByAccount.clear();

/** Every entry has a `read` method. It returns undefined if the user hasn't entered anything. */
const hasInput = (entry: unknown) => (entry as { read: () => unknown }).read() !== undefined;

export const hasUnsavedInput = () =>
  [...unsavedInputByAccount.values()].some((unsavedInputs) => [...unsavedInputs.values()].some(hasInput));

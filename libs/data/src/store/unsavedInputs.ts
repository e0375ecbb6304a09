type Id = number | string;
/** `getDraft` returns undefined if the form or text field contains nothing unsaved. */
type UnsavedInput = { getDraft: () => unknown };
/** The keys are the names of the forms and text fields. */
type UnsavedInputs = Map<string, UnsavedInput>;

const unsavedInputsByAccount = new Map<string, UnsavedInputs>();

/**
 * Returns the map in which forms keep the unsaved input of an account. It is never stored on the device, because it can
 * contain health data. Without an account id, this returns a new map each time, so nothing is remembered.
 */
export function getUnsavedInputs(accountId?: Id): UnsavedInputs {
  const unsavedInputs = unsavedInputsByAccount.get(String(accountId)) ?? new Map();
  if (accountId) unsavedInputsByAccount.set(String(accountId), unsavedInputs);
  return unsavedInputs;
}

/** Called on sign-out. Forms that close afterwards still write to the old maps, which nothing reads any more. */
export const clearUnsavedInput = () => unsavedInputsByAccount.clear();

export const hasUnsavedInput = () =>
  [...unsavedInputsByAccount.values()].some((unsavedInputs) =>
    [...unsavedInputs.values()].some(({ getDraft }) => getDraft() !== undefined),
  );

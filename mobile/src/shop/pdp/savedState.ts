/** A press on the heart: what she wanted by it, and the how-manieth it was. */
export type SaveRequest = { number: number; saved: boolean };

/** What the shop has last said, and the presses that it hasn't answered yet. */
export type SavedState = { serverValue: boolean; saved: boolean; last: number; pending: SaveRequest[] };

export const createSavedState = (serverValue: boolean): SavedState => ({
  serverValue,
  saved: serverValue,
  last: 0,
  pending: [],
});

/** Her newest wish shows until it is answered. */
export const isSaved = ({ saved, pending }: SavedState) => pending.at(-1)?.saved ?? saved;

/** The product has been refetched, and says something else. */
export const applyServerValue = (wishes: SavedState, serverValue: boolean): SavedState => ({
  ...wishes,
  serverValue,
  saved: serverValue,
});

export const addRequest = (wishes: SavedState, made: SaveRequest): SavedState => ({
  ...wishes,
  pending: [...wishes.pending, made],
});

/** A wish that fails takes back only itself. Responses may come in any order: the newest wish decides. */
export function settleRequest(
  wishes: SavedState,
  { number, saved }: SaveRequest,
  isDone: boolean,
): SavedState {
  const pending = wishes.pending.filter((other) => other.number !== number);
  return isDone && number > wishes.last
    ? { ...wishes, saved, last: number, pending }
    : { ...wishes, pending };
}

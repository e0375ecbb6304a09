/** A press on the heart button. Requests are numbered from 1, because responses can arrive in another order. */
export type SaveRequest = { requestNumber: number; shouldSave: boolean };

export type SavedState = {
  /** Whether the product was saved when the product query last loaded it. Requests of this button don't change it. */
  lastLoadedValue: boolean;
  /** The last value that the server has confirmed, by the product query or by a successful request. */
  lastConfirmedValue: boolean;
  lastConfirmedRequest: number;
  pendingRequests: SaveRequest[];
};

export const createSavedState = (lastLoadedValue: boolean): SavedState => ({
  lastLoadedValue,
  lastConfirmedValue: lastLoadedValue,
  lastConfirmedRequest: 0,
  pendingRequests: [],
});

/** Returns what the heart button shows. The latest press counts immediately, before the server responds. */
export const isSaved = ({ lastConfirmedValue, pendingRequests }: SavedState) =>
  pendingRequests.at(-1)?.shouldSave ?? lastConfirmedValue;

/** Call this when a refetch of the product returns another value. */
export const applyLoadedValue = (state: SavedState, lastLoadedValue: boolean): SavedState => ({
  ...state,
  lastLoadedValue,
  lastConfirmedValue: lastLoadedValue,
});

export const addRequest = (state: SavedState, request: SaveRequest): SavedState => ({
  ...state,
  pendingRequests: [...state.pendingRequests, request],
});

/**
 * Removes a request that has succeeded or failed. A failed request doesn't undo other requests. The response to an
 * older request is ignored if a newer one has already succeeded.
 */
export function settleRequest(
  state: SavedState,
  { requestNumber, shouldSave }: SaveRequest,
  isSuccessful: boolean,
): SavedState {
  const pendingRequests = state.pendingRequests.filter((request) => request.requestNumber !== requestNumber);
  return isSuccessful && requestNumber > state.lastConfirmedRequest
    ? { ...state, lastConfirmedValue: shouldSave, lastConfirmedRequest: requestNumber, pendingRequests }
    : { ...state, pendingRequests };
}

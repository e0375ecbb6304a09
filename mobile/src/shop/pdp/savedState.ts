/** A press on the heart button. Requests are numbered from 1, because responses can arrive in another order. */
export type SaveRequest = { requestNumber: number; shouldSave: boolean };

export type SavedState = {
  /** Whether the product was saved when the product query last loaded it. */
  serverValue: boolean;
  /** The last value that the server has confirmed, by the product query or by a successful request. */
  confirmedValue: boolean;
  lastConfirmedRequest: number;
  pendingRequests: SaveRequest[];
};

export const createSavedState = (serverValue: boolean): SavedState => ({
  serverValue,
  confirmedValue: serverValue,
  lastConfirmedRequest: 0,
  pendingRequests: [],
});

/** Returns what the heart button shows. The latest press counts immediately, before the server responds. */
export const isSaved = ({ confirmedValue, pendingRequests }: SavedState) =>
  pendingRequests.at(-1)?.shouldSave ?? confirmedValue;

/** Call this when a refetch of the product returns another value. */
export const applyServerValue = (state: SavedState, serverValue: boolean): SavedState => ({
  ...state,
  serverValue,
  confirmedValue: serverValue,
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
    ? { ...state, confirmedValue: shouldSave, lastConfirmedRequest: requestNumber, pendingRequests }
    : { ...state, pendingRequests };
}

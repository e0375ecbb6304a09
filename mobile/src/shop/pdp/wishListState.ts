/** A press on the heart button. Requests are numbered from 1, because responses can arrive in another order. */
export type WishListRequest = { requestNumber: number; shouldAdd: boolean };

export type WishListState = {
  /** Whether the product was on the wish list when it was last loaded. Requests of this button don't change this. */
  wasOnWishListWhenLoaded: boolean;
  /** The last value that the server has confirmed, by the product query or by a successful request. */
  isOnWishListOnServer: boolean;
  lastConfirmedRequestNumber: number;
  pendingRequests: WishListRequest[];
};

export const createWishListState = (wasOnWishListWhenLoaded: boolean): WishListState => ({
  wasOnWishListWhenLoaded,
  isOnWishListOnServer: wasOnWishListWhenLoaded,
  lastConfirmedRequestNumber: 0,
  pendingRequests: [],
});

/** Returns what the heart button shows. The latest press counts immediately, before the server responds. */
export const isProductOnWishList = ({ isOnWishListOnServer, pendingRequests }: WishListState) =>
  pendingRequests.at(-1)?.shouldAdd ?? isOnWishListOnServer;

/** Call this when a refetch of the product returns another value. */
export const applyLoadedValue = (state: WishListState, wasOnWishListWhenLoaded: boolean): WishListState => ({
  ...state,
  wasOnWishListWhenLoaded,
  isOnWishListOnServer: wasOnWishListWhenLoaded,
});

export const addRequest = (state: WishListState, request: WishListRequest): WishListState => ({
  ...state,
  pendingRequests: [...state.pendingRequests, request],
});

/**
 * Removes a request that has succeeded or failed. A failed request doesn't undo other requests. The response to an
 * older request is ignored if a newer one has already succeeded.
 */
export function finishRequest(
  state: WishListState,
  { requestNumber, shouldAdd }: WishListRequest,
  isSuccessful: boolean,
): WishListState {
  const pendingRequests = state.pendingRequests.filter((request) => request.requestNumber !== requestNumber);
  return isSuccessful && requestNumber > state.lastConfirmedRequestNumber
    ? {
        ...state,
        isOnWishListOnServer: shouldAdd,
        lastConfirmedRequestNumber: requestNumber,
        pendingRequests,
      }
    : { ...state, pendingRequests };
}

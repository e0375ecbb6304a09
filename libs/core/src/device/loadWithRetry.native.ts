/** The whole app is on the phone. */
export const loadWithRetry = <Piece>(load: () => Promise<Piece>): Promise<Piece> => load();

/** The whole app is on the phone. */
export const patiently = <Piece>(load: () => Promise<Piece>): Promise<Piece> => load();

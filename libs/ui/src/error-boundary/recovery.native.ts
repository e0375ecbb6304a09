/** Drawing the app again is a fresh start on phones. */
export const startAgain = () => {};

/** The whole app is on the phone: no code can be missing. */
export const recover = (_error: unknown) => false;
export const isWriting = () => false;

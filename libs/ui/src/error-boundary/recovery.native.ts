/** Drawing the app again is a fresh start on phones. */
export const restartApp = () => {};

/** The whole app is on the phone: no code can be missing. */
export const recoverByReload = (_error: unknown) => false;
export const isReloadUnsafe = () => false;

/** Does nothing: on phones, `ErrorBoundary` restarts the app by rendering it again. */
export const restartApp = () => {};

/** Never reloads: the installed app contains all of its code, so none can be missing. */
export const recoverByReload = (_error: unknown) => false;
export const isReloadUnsafe = () => false;

/** Does nothing: on phones, `ErrorBoundary` restarts the app by rendering it again. */
export const openHomePage = () => {};

/** Never reloads: the installed app contains all of its code, so none can be missing. */
export const recoverFromMissingCode = (_error: unknown) => false;
export const wouldReloadLoseData = () => false;

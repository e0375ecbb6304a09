/** In browsers the library listens to the page's own events. */
export const subscribeToAppFocus = () => () => {};

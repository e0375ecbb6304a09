/** In browsers, TanStack Query detects focus changes itself, so there is nothing to subscribe to. */
export const subscribeToAppFocus = () => () => {};

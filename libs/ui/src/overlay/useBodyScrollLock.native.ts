/** Only a browser's page scrolls. */
export function useBodyScrollLock(_isLocked: boolean) {}

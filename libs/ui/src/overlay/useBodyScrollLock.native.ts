/** Does nothing on phones: only a web page has a scrollable body. */
export function useBodyScrollLock(_isLocked: boolean) {}

/** A phone has no other tab. */
export function onSessionChangeInOtherTab(_changed: () => void) {}

/** A phone has no other tab. */
export function onSessionElsewhere(_changed: () => void) {}

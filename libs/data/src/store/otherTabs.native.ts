/** The phone app has no browser tabs, so there is nothing to subscribe to. */
export function onSessionChangeInOtherTab(_onChange: () => void) {}

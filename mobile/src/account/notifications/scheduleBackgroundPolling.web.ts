/** Does nothing, because a web app can't poll regularly while it is closed. */
export function scheduleBackgroundPolling() {}

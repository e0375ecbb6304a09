/** Browsers begin nothing by themselves. */
export function scheduleBackgroundPolling() {}

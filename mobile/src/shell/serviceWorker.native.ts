/** Does nothing: only browsers have service workers. */
export function registerServiceWorker(_script: string) {}

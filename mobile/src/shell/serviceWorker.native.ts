/** Phones have no need of it. */
export function registerServiceWorker(_script: string) {}

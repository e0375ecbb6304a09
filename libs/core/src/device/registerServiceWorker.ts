/** Registers a worker of its own for a scope of its own. The app's own worker begins with the page. */
export async function registerServiceWorker(url: string, scope: string): Promise<ServiceWorkerRegistration> {
  if (!('serviceWorker' in navigator)) throw new Error('The browser doesn`t support service worker.');
  try {
    return await navigator.serviceWorker.register(url, { scope });
  } catch (failure) {
    const why = failure ? JSON.stringify(failure) : '';
    throw new Error(`[${url}] SW Service worker registration failed\n${why}`, { cause: failure });
  }
}

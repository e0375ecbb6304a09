/**
 * Registers an additional service worker with its own scope. The app's main worker, `sw.js`, is registered elsewhere.
 */
export async function registerServiceWorker(url: string, scope: string): Promise<ServiceWorkerRegistration> {
  if (!('serviceWorker' in navigator)) throw new Error('The browser doesn`t support service worker.');
  try {
    return await navigator.serviceWorker.register(url, { scope });
  } catch (error) {
    const details = error ? JSON.stringify(error) : '';
    throw new Error(`[${url}] SW Service worker registration failed\n${details}`, { cause: error });
  }
}

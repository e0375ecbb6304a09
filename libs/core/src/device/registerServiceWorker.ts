/**
 * Asks each new version of a worker to become active while pages still use the old one. The worker must call
 * `skipWaiting` when it receives this message.
 */
function activateNewVersions(registration: ServiceWorkerRegistration) {
  const activateWaitingWorker = () => registration.waiting?.postMessage({ type: 'SKIP_WAITING' });
  const watchInstallation = () =>
    registration.installing?.addEventListener('statechange', activateWaitingWorker);
  activateWaitingWorker();
  watchInstallation();
  registration.addEventListener('updatefound', watchInstallation);
}

/**
 * Registers a service worker. The app uses this only for the worker of push messages: `mobile/src/shell/serviceWorker`
 * registers its main worker, `sw.js`. With `isManaged` and `skipWaiting`, new versions become active at once.
 */
export async function registerServiceWorker(
  url: string,
  scope?: string,
  isManaged = false,
  skipWaiting = false,
): Promise<ServiceWorkerRegistration> {
  if (!('serviceWorker' in navigator)) throw new Error('The browser doesn`t support service worker.');
  try {
    const registration = await navigator.serviceWorker.register(url, { scope });
    if (isManaged && skipWaiting) activateNewVersions(registration);
    return registration;
  } catch (error) {
    const details = error ? JSON.stringify(error) : '';
    throw new Error(`[${url}] SW Service worker registration failed\n${details}`, { cause: error });
  }
}

import { isDev } from '@mirvela/core';

const OFFLINE_CACHE_DELAY_MS = 5000;

async function loadAndCacheForOffline() {
  const { cacheForOffline } = await import('./cacheForOffline');
  await cacheForOffline();
}

/**
 * Registers the service worker, which lets the user install the app and open it offline. This waits until the page has
 * loaded, so that it doesn't slow down the start.
 */
export function registerServiceWorker(scriptUrl: string) {
  if (isDev || !('serviceWorker' in navigator)) return;
  const register = () =>
    navigator.serviceWorker
      .register(scriptUrl)
      .then(() => setTimeout(() => loadAndCacheForOffline().catch(() => undefined), OFFLINE_CACHE_DELAY_MS))
      .catch(() => undefined);
  if (document.readyState === 'complete') register();
  else window.addEventListener('load', register, { once: true });
}

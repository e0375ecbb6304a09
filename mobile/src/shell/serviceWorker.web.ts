import { isDev } from '@mirvela/core';
import { NO_INTERNET } from '@mirvela/ui/src/assets/images';
import { Asset } from 'expo-asset';

const SETTLED = 5000;

/** Hands over what the page has loaded so far, and what it shows when the connection is gone. */
async function keepForOffline() {
  const { active } = await navigator.serviceWorker.ready;
  await import('./NoInternet');
  const picture = new URL(Asset.fromModule(NO_INTERNET).uri, window.location.href).href;
  const loaded = performance.getEntriesByType('resource').map(({ name }) => name);
  active?.postMessage([picture, ...loaded.filter((name) => name.startsWith(window.location.origin))]);
}

/** Lets the app open without a connection and be installed. The start waits for nothing of it. */
export function registerServiceWorker(script: string) {
  if (isDev || !('serviceWorker' in navigator)) return;
  const register = () =>
    navigator.serviceWorker
      .register(script)
      .then(() => setTimeout(() => keepForOffline().catch(() => undefined), SETTLED))
      .catch(() => undefined);
  if (document.readyState === 'complete') register();
  else window.addEventListener('load', register, { once: true });
}

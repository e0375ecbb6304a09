import { isDev } from '@mirvela/core';

const SETTLED = 5000;

async function keepForOffline() {
  const { cacheForOffline: keep } = await import('./cacheForOffline');
  await keep();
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

import { NO_INTERNET } from '@mirvela/ui/src/assets/images';
import { Asset } from 'expo-asset';

/** Hands over what the page has loaded so far, and what it shows when the connection is gone. */
export async function cacheForOffline() {
  const { active } = await navigator.serviceWorker.ready;
  await import('./screens/NoInternet');
  const picture = new URL(Asset.fromModule(NO_INTERNET).uri, window.location.href).href;
  const loaded = performance.getEntriesByType('resource').map(({ name }) => name);
  active?.postMessage([picture, ...loaded.filter((name) => name.startsWith(window.location.origin))]);
}

import { NO_INTERNET } from '@mirvela/ui/src/assets/images';
import { Asset } from 'expo-asset';

/** Informs the service worker which files to cache: all that the page has loaded so far, and the offline screen. */
export async function cacheForOffline() {
  const { active } = await navigator.serviceWorker.ready;
  // Download the offline screen now, so that its script is among the loaded files.
  await import('./screens/NoInternet');
  const offlinePictureUrl = new URL(Asset.fromModule(NO_INTERNET).uri, window.location.href).href;
  const loadedUrls = performance.getEntriesByType('resource').map(({ name }) => name);
  active?.postMessage([
    offlinePictureUrl,
    ...loadedUrls.filter((url) => url.startsWith(window.location.origin)),
  ]);
}

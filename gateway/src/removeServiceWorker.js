// In development, browsers get this script instead of the app's service worker (sw.js). A browser that has opened the
// production build at the same address would otherwise open the cached build instead of the current code.
self.addEventListener('install', () => self.skipWaiting());

async function removeServiceWorker() {
  await Promise.all((await caches.keys()).map((name) => caches.delete(name)));
  await self.registration.unregister();
  // The open pages come from the cache, so load them again.
  for (const page of await self.clients.matchAll({ type: 'window' })) page.navigate(page.url);
}
self.addEventListener('activate', (event) => event.waitUntil(removeServiceWorker()));

// In development, browsers get this script instead of the app's service worker (sw.js). A browser that has opened the
// production build at the same address would otherwise open the cached build instead of the current code.
self.addEventListener('install', () => self.skipWaiting());

async function removeServiceWorker() {
  await Promise.all((await caches.keys()).map((name) => caches.delete(name)));
  await self.registration.unregister();
  // Reload only pages of the old build, because a reload deletes what the user has typed. Each page with the current
  // code holds a lock with its URL as the name (proxy.ts).
  const pages = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  const { held: locks } = await navigator.locks.query();
  for (const page of pages) {
    const pageCount = pages.filter(({ url }) => url === page.url).length;
    const lockCount = locks.filter(({ name }) => name === page.url).length;
    // If only one of two pages with the same URL has a lock, it isn't known which one. Reload both.
    if (lockCount < pageCount) page.navigate(page.url);
  }
}
self.addEventListener('activate', (event) => event.waitUntil(removeServiceWorker()));

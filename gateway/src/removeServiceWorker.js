// In development, browsers get this script instead of the app's service worker (sw.js). A browser that has opened the
// production build at the same address would otherwise open the cached build instead of the current code.
self.addEventListener('install', () => self.skipWaiting());

/** Returns whether a page shows the current code. Only such a page replies to messages (proxy.ts). */
const hasCurrentCode = (page) =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => resolve(true);
    page.postMessage('', [port2]);
    setTimeout(() => resolve(false), 1000);
  });

async function removeServiceWorker() {
  await Promise.all((await caches.keys()).map((name) => caches.delete(name)));
  await self.registration.unregister();
  const pages = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  await Promise.all(
    pages.map(async (page) => {
      // A reload deletes what the user has typed, so reload only pages of the old build.
      if (!(await hasCurrentCode(page))) await page.navigate(page.url);
    }),
  );
}
self.addEventListener('activate', (event) => event.waitUntil(removeServiceWorker()));

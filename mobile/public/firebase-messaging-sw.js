// Shows every push message, whether or not the app is open, and opens what a pressed one is about. The app's pages
// belong to the other worker.
const ICON = '/images/notification.png';
/** Where the app is served. */
const APP = new URL('./', self.location);

/** The record that a text holds, or nothing. Null in it counts as left out. */
function parse(text) {
  try {
    const value = JSON.parse(text || '{}', (_key, part) => part ?? undefined);
    return value && typeof value === 'object' ? value : undefined;
  } catch {
    return undefined;
  }
}

/** What there is to show of a message, and what its press needs. Without a link that can be read it only shows. */
function read(message) {
  const { notification = {}, data = {} } = message;
  const link = parse(data.payload || data.custom_attributes);
  return {
    title: link?.title ?? data.title ?? notification.title ?? '',
    body: link?.body || data.body || notification.body,
    icon: data.icon || new URL(`.${ICON}`, APP).href,
    image: data.image || notification.image,
    dir: 'rtl',
    lang: 'fa',
    data: { link: link && { ...link, url: link.url || data.url }, tracking: data.url },
  };
}

async function openPage() {
  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  return windows.find(({ frameType }) => frameType !== 'nested');
}

async function show(message) {
  const { title, ...options } = read(message);
  await self.registration.showNotification(title, options);
  // Not what it says: that may name her medicine.
  if (await openPage()) console.info('[firebase-messaging-sw.js] Received foreground message');
}
self.addEventListener('push', (event) => event.waitUntil(show(parse(event.data?.text()) ?? {})));

const isWebAddress = (address) => /^https?:\/\//i.test(address);

/** Counts the press. Nobody waits for it, and nothing of hers goes along. */
async function track(address) {
  if (!isWebAddress(address)) return;
  await fetch(address, { mode: 'no-cors', credentials: 'omit', referrerPolicy: 'no-referrer' });
}

async function open(link) {
  // A page would have to ask her before it may open another one.
  if (link?.type === 'external' && isWebAddress(link.url)) return self.clients.openWindow(link.url);
  const page = await openPage();
  if (!page) {
    const path = link?.type === 'external' ? '' : String(link?.url ?? '').replace(/^\/+/, '');
    return self.clients.openWindow(new URL(`./${path}`, APP));
  }
  if (link) page.postMessage({ pressed: link });
  return page.focus();
}

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  const { link, tracking } = event.notification.data;
  event.waitUntil(Promise.allSettled([track(tracking), open(link)]));
});

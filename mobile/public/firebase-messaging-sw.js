// This service worker shows all push messages, also while the app is open, and opens their links when they are tapped.
// The app's other service worker, sw.js, controls the pages.
const ICON_PATH = '/images/notification.png';
const APP_URL = new URL('./', self.location);

/** Parses a JSON object. Returns undefined if the text isn't one. Fields with the value null are left out. */
function parseJsonObject(text) {
  try {
    const value = JSON.parse(text || '{}', (_key, fieldValue) => fieldValue ?? undefined);
    return value && typeof value === 'object' ? value : undefined;
  } catch {
    return undefined;
  }
}

/** Returns what `showNotification` needs. If the message has no readable link, tapping it only opens the app. */
function toNotification(message) {
  const { notification = {}, data = {} } = message;
  const link = parseJsonObject(data.payload || data.custom_attributes);
  return {
    title: link?.title ?? data.title ?? notification.title ?? '',
    body: link?.body || data.body || notification.body,
    icon: data.icon || new URL(`.${ICON_PATH}`, APP_URL).href,
    image: data.image || notification.image,
    dir: 'rtl',
    lang: 'fa',
    data: { link: link && { ...link, url: link.url || data.url }, tracking: data.url },
  };
}

async function findAppWindow() {
  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  return windows.find(({ frameType }) => frameType !== 'nested');
}

async function showMessage(message) {
  const { title, ...options } = toNotification(message);
  await self.registration.showNotification(title, options);
  // Never log the message's text, because it can contain health data such as the name of a medicine.
  if (await findAppWindow()) console.info('[firebase-messaging-sw.js] Received foreground message');
}
self.addEventListener('push', (event) =>
  event.waitUntil(showMessage(parseJsonObject(event.data?.text()) ?? {})),
);

const isWebUrl = (url) => /^https?:\/\//i.test(url);

/** Requests the tracking URL to count the tap. The request contains no cookies and no referrer, to protect the user. */
async function trackTap(trackingUrl) {
  if (!isWebUrl(trackingUrl)) return;
  await fetch(trackingUrl, { mode: 'no-cors', credentials: 'omit', referrerPolicy: 'no-referrer' });
}

async function openLink(link) {
  // Open external links here. If the app's page opened them, the browser could block the new window as a popup.
  if (link?.type === 'external' && isWebUrl(link.url)) return self.clients.openWindow(link.url);
  const appWindow = await findAppWindow();
  if (!appWindow) {
    const path = link?.type === 'external' ? '' : String(link?.url ?? '').replace(/^\/+/, '');
    return self.clients.openWindow(new URL(`./${path}`, APP_URL));
  }
  // The app's page listens for messages with the field `pressed`, and opens this link.
  if (link) appWindow.postMessage({ pressed: link });
  return appWindow.focus();
}

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  const { link, tracking: trackingUrl } = event.notification.data;
  event.waitUntil(Promise.allSettled([trackTap(trackingUrl), openLink(link)]));
});

import { GlobalEvent, GlobalEvents, LinkType, PushNotification } from '@mirvela/core';
import { LINKING } from '@mirvela/navigation';
import { Linking } from 'react-native';
import { extractSignInToken } from './extractSignInToken';

let launchLink: Promise<{ url?: string; token?: string; wasPathReturned?: boolean }> | undefined;
function getLaunchLink() {
  launchLink ??= Linking.getInitialURL().then(
    (url) => extractSignInToken(url ?? ''),
    () => ({}),
  );
  return launchLink;
}

/** Returns the one-time sign-in token of the link that opened the app. Later calls return `undefined`. */
export async function consumeSignInToken(): Promise<string | undefined> {
  const link = await getLaunchLink();
  const { token } = link;
  link.token = undefined;
  return token;
}

/**
 * Returns the path of the link or notification that opened the app. Later calls return `undefined`: if that screen
 * crashes and the app restarts, it must not open the same screen again.
 */
export async function getLaunchPath(): Promise<string | undefined> {
  const link = await getLaunchLink();
  if (link.wasPathReturned) return undefined;
  link.wasPathReturned = true;
  const { url } = link;
  const matchingPrefix = url && LINKING.prefixes.find((prefix) => url.startsWith(prefix));
  if (matchingPrefix) return `/${url.slice(matchingPrefix.length).replace(/^\//, '')}`;
  const notificationLink = await PushNotification.getInitialNotification();
  return notificationLink?.type === LinkType.InApp ? notificationLink.url : undefined;
}

/**
 * Android can close the app but keep its JavaScript running. Forget the old link, because the next launch has its own.
 */
export const clearLaunchLink = () => {
  launchLink = undefined;
};

/** Phones have no address bar, so this returns the root path. */
export const getAddressBarPath = () => '/';

/** Shows the splash and starts the app again. After a failed start, the app then opens the link that launched it. */
export const restartApp = () => GlobalEvent.emit(GlobalEvents.Restart);

/** Calls the listener with each link that is opened while the app runs. The link no longer contains a sign-in token. */
export function subscribeToLinks(listener: (url: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(extractSignInToken(url).url));
  return () => subscription.remove();
}

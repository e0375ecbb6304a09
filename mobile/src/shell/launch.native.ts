import { GlobalEvent, GlobalEvents, LinkType, PushNotification } from '@mirvela/core';
import { LINKING } from '@mirvela/navigation';
import { Linking } from 'react-native';
import { extractLaunchToken } from './launchToken';

let launch: Promise<{ url?: string; token?: string; isTaken?: boolean }> | undefined;
function getLaunch() {
  launch ??= Linking.getInitialURL().then(
    (address) => extractLaunchToken(address ?? ''),
    () => ({}),
  );
  return launch;
}

/** The token with which a link signs its user in, once. */
export async function takeLaunchToken(): Promise<string | undefined> {
  const opened = await getLaunch();
  const { token } = opened;
  opened.token = undefined;
  return token;
}

/**
 * The path of the link or the notification that opened the app. It counts once: a start after a failure must not lead
 * back to where that happened.
 */
export async function takeLaunchPath(): Promise<string | undefined> {
  const opened = await getLaunch();
  if (opened.isTaken) return undefined;
  opened.isTaken = true;
  const { url } = opened;
  const prefix = url && LINKING.prefixes.find((item) => url.startsWith(item));
  if (prefix) return `/${url.slice(prefix.length).replace(/^\//, '')}`;
  const link = await PushNotification.getInitialNotification();
  return link?.type === LinkType.InApp ? link.url : undefined;
}

/** Android may close the app and keep its scripts: what opens it then is another link. */
export const clearLaunchLink = () => {
  launch = undefined;
};

/** Phones show no address. */
export const getAddressBarPath = () => '/';

/** Starts the app once more. What opened it hasn't been taken by a start that failed. */
export const restartApp = () => GlobalEvent.emit(GlobalEvents.Restart);

/** Hands on the links that are opened while the app runs. */
export function subscribeToLinks(listener: (address: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(extractLaunchToken(url).url));
  return () => subscription.remove();
}

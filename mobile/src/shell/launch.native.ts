import { GlobalEvent, GlobalEvents, LinkType, PushNotification } from '@mirvela/core';
import { LINKING } from '@mirvela/navigation';
import { Linking } from 'react-native';
import { splitToken } from './launchToken';

let launch: Promise<{ address?: string; token?: string; isTaken?: boolean }> | undefined;
function getLaunch() {
  launch ??= Linking.getInitialURL().then(
    (address) => splitToken(address ?? ''),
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
  const { address } = opened;
  const prefix = address && LINKING.prefixes.find((item) => address.startsWith(item));
  if (prefix) return `/${address.slice(prefix.length).replace(/^\//, '')}`;
  const link = await PushNotification.getInitialNotification();
  return link?.type === LinkType.InApp ? link.url : undefined;
}

/** Android may close the app and keep its scripts: what opens it then is another link. */
export const forgetLaunch = () => {
  launch = undefined;
};

/** Phones show no address. */
export const shownAddress = () => '/';

/** Starts the app once more. What opened it hasn't been taken by a start that failed. */
export const startAgain = () => GlobalEvent.emit(GlobalEvents.Restart);

/** Hands on the links that are opened while the app runs. */
export function subscribeToLinks(listener: (address: string) => void) {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(splitToken(url).address));
  return () => subscription.remove();
}

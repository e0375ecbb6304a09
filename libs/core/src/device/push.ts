import type { LinkTarget } from '../linkTarget';

/** Push messages. Without a push service every request is refused, and nobody is told. */
export const PushNotification = {
  init(_environment: string, _onOpen: (link: LinkTarget) => void) {},
  unsubscribe() {},
  requestPermission: (): Promise<void> => Promise.reject(new Error('Notification access denied')),
  getToken: (): Promise<string> => Promise.reject(new Error('No push service')),
  getInitialNotification: (): Promise<LinkTarget | undefined> => Promise.resolve(undefined),
};

import type { LinkTarget } from '../linkTarget';

/** Push messages. Without a push service every request is refused, and nobody is told. */
export const PushNotification = {
  init(_environment: string, _onOpen: (link: LinkTarget) => void) {},
  unsubscribe() {},
  requestPermission: (): Promise<void> => Promise.reject(new Error('Notification access denied')),
  /** Whether messages may be shown. It rejects where there are none, as in some browsers. */
  checkPermission: (): Promise<boolean> =>
    typeof Notification === 'undefined'
      ? Promise.reject()
      : Promise.resolve(Notification.permission === 'granted'),
  getToken: (): Promise<string> => Promise.reject(new Error('No push service')),
  getInitialNotification: (): Promise<LinkTarget | undefined> => Promise.resolve(undefined),
};

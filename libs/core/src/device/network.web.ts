/** Whether the device has a connection, and each change of it. */
export const network = {
  isOnline: async () => window.navigator.onLine,
  /** A browser knows no more. */
  isInternetReachable: async () => window.navigator.onLine,
  subscribe(handler: (online: boolean) => void) {
    const report = () => handler(window.navigator.onLine);
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
};

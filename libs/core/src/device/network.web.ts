/** Reports whether the device has a network connection, and notifies subscribers when that changes. */
export const network = {
  isOnline: async () => window.navigator.onLine,
  /** Browsers don't know whether a connected network has internet access. */
  isInternetReachable: async () => window.navigator.onLine,
  subscribe(handler: (isOnline: boolean) => void) {
    const handleChange = () => handler(window.navigator.onLine);
    window.addEventListener('online', handleChange);
    window.addEventListener('offline', handleChange);
    return () => {
      window.removeEventListener('online', handleChange);
      window.removeEventListener('offline', handleChange);
    };
  },
};

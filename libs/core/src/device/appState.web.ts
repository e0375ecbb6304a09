/** Tells whether the app is in the foreground, and notifies subscribers when that changes. */
export const appState = {
  isActive: () => document.visibilityState === 'visible',
  subscribe(handler: (isActive: boolean) => void) {
    const handleVisibilityChange = () => handler(appState.isActive());
    document.addEventListener('visibilitychange', handleVisibilityChange);
    return () => document.removeEventListener('visibilitychange', handleVisibilityChange);
  },
};

/** Knows whether the app is in the foreground, and notifies subscribers when that changes. */
export const foregroundState = {
  isActive: () => document.visibilityState === 'visible',
  subscribe(handler: (isActive: boolean) => void) {
    const handleVisibilityChange = () => handler(foregroundState.isActive());
    document.addEventListener('visibilitychange', handleVisibilityChange);
    return () => document.removeEventListener('visibilitychange', handleVisibilityChange);
  },
};

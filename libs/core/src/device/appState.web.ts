/** Whether the app is in front, and each change of it. */
export const appState = {
  isActive: () => document.visibilityState === 'visible',
  subscribe(handler: (active: boolean) => void) {
    const report = () => handler(appState.isActive());
    document.addEventListener('visibilitychange', report);
    return () => document.removeEventListener('visibilitychange', report);
  },
};

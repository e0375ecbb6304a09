import { AppState } from 'react-native';

/** Knows whether the app is in the foreground, and notifies subscribers when that changes. */
export const foregroundState = {
  isActive: () => AppState.currentState === 'active',
  subscribe(handler: (isActive: boolean) => void) {
    const subscription = AppState.addEventListener('change', (state) => handler(state === 'active'));
    return () => subscription.remove();
  },
};

import { AppState } from 'react-native';

/** Whether the app is in front, and each change of it. */
export const appState = {
  isActive: () => AppState.currentState === 'active',
  subscribe(handler: (active: boolean) => void) {
    const subscription = AppState.addEventListener('change', (state) => handler(state === 'active'));
    return () => subscription.remove();
  },
};

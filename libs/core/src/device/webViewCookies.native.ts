import { type TurboModule, TurboModuleRegistry } from 'react-native';

type Networking = TurboModule & { clearCookies: (done: () => void) => void };

/**
 * Deletes the cookies of web pages that were opened inside the app. On iPhones only the support chat has stored
 * cookies: other pages lose theirs when they are closed.
 */
export const clearWebViewCookies = () =>
  TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => undefined);

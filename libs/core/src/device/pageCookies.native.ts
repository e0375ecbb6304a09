import { type TurboModule, TurboModuleRegistry } from 'react-native';

type Networking = TurboModule & { clearCookies: (done: () => void) => void };

/** Removes what sites have stored that were open inside the app. iPhones keep it no longer than a page is open. */
export const clearPageCookies = () =>
  TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => undefined);

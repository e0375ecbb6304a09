import { type TurboModule, TurboModuleRegistry } from 'react-native';

type Networking = TurboModule & { clearCookies: (done: () => void) => void };

/**
 * Removes the cookies of sites that were open inside the app. iPhones keep those of the support chat alone: on them
 * the pages of other sites take theirs along when they close.
 */
export const clearWebViewCookies = () =>
  TurboModuleRegistry.get<Networking>('Networking')?.clearCookies(() => undefined);

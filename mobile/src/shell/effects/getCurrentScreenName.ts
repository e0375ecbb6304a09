import { navigationRef } from '@mirvela/navigation';

/** Returns the name of the focused screen, or `undefined` before React Navigation is ready. */
export const getCurrentScreenName = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;

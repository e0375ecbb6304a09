import { navigationRef } from '@mirvela/navigation';

/** The name of the screen on top, if there is one yet. */
export const getCurrentScreenName = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;

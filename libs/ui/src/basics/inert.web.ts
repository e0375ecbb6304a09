import type { View } from 'react-native';

const reachable = (isReachable: boolean) => (view: View | null) => {
  if (view) (view as unknown as HTMLElement).inert = !isReachable;
};

/** Refs of pages beside the one that is in sight: the keyboard passes them by. */
export const inReach = reachable(true);
export const outOfReach = reachable(false);

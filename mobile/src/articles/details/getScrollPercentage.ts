import type { NativeScrollEvent } from 'react-native';

type Place = Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>;

/** How far a page has scrolled, from 0 to 100, also while it is pulled past its ends. One that fits stays at 0. */
export function getScrollPercentage({ contentOffset, contentSize, layoutMeasurement }: Place): number {
  const way = contentSize.height - layoutMeasurement.height;
  return way > 0 ? Math.min(100, Math.max(0, (contentOffset.y / way) * 100)) : 0;
}

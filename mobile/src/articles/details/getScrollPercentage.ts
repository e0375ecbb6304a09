import type { NativeScrollEvent } from 'react-native';

type ScrollMetrics = Pick<NativeScrollEvent, 'contentOffset' | 'contentSize' | 'layoutMeasurement'>;

/** Returns 0 to 100, even if the page is pulled beyond its end. Returns 0 if the page is too short to scroll. */
export function getScrollPercentage({
  contentOffset,
  contentSize,
  layoutMeasurement,
}: ScrollMetrics): number {
  const maxScrollOffset = contentSize.height - layoutMeasurement.height;
  return maxScrollOffset > 0 ? Math.min(100, Math.max(0, (contentOffset.y / maxScrollOffset) * 100)) : 0;
}

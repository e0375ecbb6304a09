// Exports all hooks for other programs, such as the support team's console. The app itself must import each file
// directly, so that a screen only loads the hooks that it uses.

export { useUpdateEffect } from '@mirvela/core/src/useUpdateEffect';
export {
  SendBannerGa4DataLayer,
  useCarouselDataLayers,
  useSeenItems,
  useWebSeenItems,
} from '@mirvela/telemetry';
export { useAsyncMemo } from './hooks/useAsyncMemo';
export { useDelayUnmount } from './hooks/useDelayUnmount';
export { useFilter } from './hooks/useFilter';
export { useMobileFilter } from './hooks/useMobileFilter';
export { useRerender } from './hooks/useRerender';
export { useThrottle } from './hooks/useThrottle';

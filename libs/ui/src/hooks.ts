// The hooks of the kit in one place, for programs beside this app. The app imports each file itself.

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

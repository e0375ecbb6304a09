import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { ListProps } from './listProps';

type PagedListProps<Item> = Pick<
  ListProps<Item>,
  'data' | 'onStartReached' | 'onEndReached' | 'onScrollBeginDrag' | 'onScrollEndDrag'
>;
type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** A drag retries a page only if it stops within this distance of the end of the list, in screen heights. */
const MAX_RETRY_DISTANCE = 0.5;

/**
 * FlashList requests a page only once at the start and once at the end of the same rows, even if the request fails.
 * If no rows have been added since, this hook requests the page again each time the user drags towards that end.
 */
export function useRetryPageOnDrag<Item>({
  data,
  onStartReached,
  onEndReached,
  ...dragHandlers
}: PagedListProps<Item>) {
  /** The `data` when FlashList last requested a page at each end. If `data` is still the same, no page has arrived. */
  const lastRequestedData = useRef<{ start?: unknown; end?: unknown }>({});
  const dragRef = useRef<{ startY: number; canRetryStart: boolean; canRetryEnd: boolean }>(undefined);
  return {
    onStartReached:
      onStartReached &&
      (() => {
        lastRequestedData.current.start = data;
        onStartReached();
      }),
    onEndReached:
      onEndReached &&
      (() => {
        lastRequestedData.current.end = data;
        onEndReached();
      }),
    onScrollBeginDrag(event: ScrollEvent) {
      const { start, end } = lastRequestedData.current;
      dragRef.current = {
        startY: event.nativeEvent.contentOffset.y,
        canRetryStart: start === data,
        canRetryEnd: end === data,
      };
      dragHandlers.onScrollBeginDrag?.(event);
    },
    onScrollEndDrag(event: ScrollEvent) {
      const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
      const { y } = contentOffset;
      const maxDistance = MAX_RETRY_DISTANCE * layoutMeasurement.height;
      const { current: endedDrag } = dragRef;
      if (endedDrag?.canRetryStart && y <= endedDrag.startY && y <= maxDistance) onStartReached?.();
      const distanceToEnd = contentSize.height - layoutMeasurement.height - y;
      if (endedDrag?.canRetryEnd && y >= endedDrag.startY && distanceToEnd <= maxDistance) onEndReached?.();
      dragHandlers.onScrollEndDrag?.(event);
    },
  };
}

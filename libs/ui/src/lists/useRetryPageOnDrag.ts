import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { ListProps } from './listProps';

type PagedListProps<Item> = Pick<
  ListProps<Item>,
  'data' | 'onStartReached' | 'onEndReached' | 'onScrollBeginDrag' | 'onScrollEndDrag'
>;
type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** A drag retries a page only if it ends nearer to that end of the list than this, in screen heights. */
const RETRY_SCREENS = 0.5;

/**
 * FlashList requests the next page only once for the same rows, even if the request fails. This requests the page again
 * each time the user drags towards that end of the list.
 */
export function useRetryPageOnDrag<Item>({
  data,
  onStartReached,
  onEndReached,
  ...dragHandlers
}: PagedListProps<Item>) {
  /** The rows for which FlashList has already requested a page. If `data` is still the same, no page has arrived. */
  const requestedFor = useRef<{ start?: unknown; end?: unknown }>({});
  const drag = useRef<{ startY: number; canRetryStart: boolean; canRetryEnd: boolean }>(undefined);
  return {
    onStartReached:
      onStartReached &&
      (() => {
        requestedFor.current.start = data;
        onStartReached();
      }),
    onEndReached:
      onEndReached &&
      (() => {
        requestedFor.current.end = data;
        onEndReached();
      }),
    onScrollBeginDrag(event: ScrollEvent) {
      const { start, end } = requestedFor.current;
      drag.current = {
        startY: event.nativeEvent.contentOffset.y,
        canRetryStart: start === data,
        canRetryEnd: end === data,
      };
      dragHandlers.onScrollBeginDrag?.(event);
    },
    onScrollEndDrag(event: ScrollEvent) {
      const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
      const { y } = contentOffset;
      const maxDistance = RETRY_SCREENS * layoutMeasurement.height;
      const { current: endedDrag } = drag;
      if (endedDrag?.canRetryStart && y <= endedDrag.startY && y <= maxDistance) onStartReached?.();
      const distanceToEnd = contentSize.height - layoutMeasurement.height - y;
      if (endedDrag?.canRetryEnd && y >= endedDrag.startY && distanceToEnd <= maxDistance) onEndReached?.();
      dragHandlers.onScrollEndDrag?.(event);
    },
  };
}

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
 * For the same rows, FlashList calls `onStartReached` and `onEndReached` only once each, even if the request fails.
 * If no rows have been added since, this hook requests the page again each time the user drags towards that end.
 */
export function useRetryLoadingOnDrag<Item>({
  data,
  onStartReached,
  onEndReached,
  ...dragHandlers
}: PagedListProps<Item>) {
  /**
   * For each end of the list, the value of `data` when FlashList last requested a page there. If `data` is still the
   * same, no page has arrived.
   */
  const dataAtLastRequest = useRef<{ start?: unknown; end?: unknown }>({});
  const dragRef = useRef<{ startY: number; canRetryStartPage: boolean; canRetryEndPage: boolean }>(undefined);
  return {
    onStartReached:
      onStartReached &&
      (() => {
        dataAtLastRequest.current.start = data;
        onStartReached();
      }),
    onEndReached:
      onEndReached &&
      (() => {
        dataAtLastRequest.current.end = data;
        onEndReached();
      }),
    onScrollBeginDrag(event: ScrollEvent) {
      const { start, end } = dataAtLastRequest.current;
      dragRef.current = {
        startY: event.nativeEvent.contentOffset.y,
        canRetryStartPage: start === data,
        canRetryEndPage: end === data,
      };
      dragHandlers.onScrollBeginDrag?.(event);
    },
    onScrollEndDrag(event: ScrollEvent) {
      const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
      const { y } = contentOffset;
      const maxDistance = MAX_RETRY_DISTANCE * layoutMeasurement.height;
      const { current: endedDrag } = dragRef;
      if (endedDrag?.canRetryStartPage && y <= endedDrag.startY && y <= maxDistance) onStartReached?.();
      const distanceToEnd = contentSize.height - layoutMeasurement.height - y;
      if (endedDrag?.canRetryEndPage && y >= endedDrag.startY && distanceToEnd <= maxDistance)
        onEndReached?.();
      dragHandlers.onScrollEndDrag?.(event);
    },
  };
}

import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { ListProps } from './listProps';

type Pages<Item> = Pick<
  ListProps<Item>,
  'data' | 'onStartReached' | 'onEndReached' | 'onScrollBeginDrag' | 'onScrollEndDrag'
>;
type Drag = NativeSyntheticEvent<NativeScrollEvent>;

/** How near an end, in screens, a pull asks for a page. */
const NEAR = 0.5;

/** The phones' list asks for the next page only once. After a failure this retries with each pull. */
export function useRetryOnPull<Item>({ data, onStartReached, onEndReached, ...drags }: Pages<Item>) {
  /** For which rows each end was reached, and where a pull began that came after that. */
  const asked = useRef<{ start?: unknown; end?: unknown }>({});
  const pull = useRef<{ from: number; start: boolean; end: boolean }>(undefined);
  return {
    onStartReached:
      onStartReached &&
      (() => {
        asked.current.start = data;
        onStartReached();
      }),
    onEndReached:
      onEndReached &&
      (() => {
        asked.current.end = data;
        onEndReached();
      }),
    onScrollBeginDrag(event: Drag) {
      const { start, end } = asked.current;
      pull.current = { from: event.nativeEvent.contentOffset.y, start: start === data, end: end === data };
      drags.onScrollBeginDrag?.(event);
    },
    onScrollEndDrag(event: Drag) {
      const { contentOffset, contentSize, layoutMeasurement } = event.nativeEvent;
      const { y } = contentOffset;
      const near = NEAR * layoutMeasurement.height;
      const { current: from } = pull;
      if (from?.start && y <= from.from && y <= near) onStartReached?.();
      const left = contentSize.height - layoutMeasurement.height - y;
      if (from?.end && y >= from.from && left <= near) onEndReached?.();
      drags.onScrollEndDrag?.(event);
    },
  };
}

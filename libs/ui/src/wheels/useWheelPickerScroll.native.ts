import { useEffect, useRef } from 'react';
import type { AccessibilityActionEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { WheelPickerScrollOptions } from './wheelPickerScrollOptions';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/** If the wheel doesn't start to spin within this time after a drag, it has stopped. */
const MAX_MOMENTUM_DELAY_MS = 50;

/** Returns event handlers for the scroll view. The phone itself snaps to the rows, with `snapToInterval`. */
export function useWheelPickerScroll({ onStop, onSpin, onMoveByRows }: WheelPickerScrollOptions): object {
  const isDragging = useRef(false);
  const isSpinning = useRef(false);
  const stopTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(stopTimer.current), []);

  return {
    scrollEventThrottle: 16,
    onScroll({ nativeEvent }: ScrollEvent) {
      if (isSpinning.current) onSpin(nativeEvent.contentOffset.y);
    },
    onScrollBeginDrag() {
      isDragging.current = true;
      isSpinning.current = false;
      clearTimeout(stopTimer.current);
    },
    onScrollEndDrag({ nativeEvent }: ScrollEvent) {
      isDragging.current = false;
      clearTimeout(stopTimer.current);
      stopTimer.current = setTimeout(() => onStop(nativeEvent.contentOffset.y), MAX_MOMENTUM_DELAY_MS);
    },
    onMomentumScrollBegin() {
      isSpinning.current = true;
      clearTimeout(stopTimer.current);
    },
    onMomentumScrollEnd({ nativeEvent }: ScrollEvent) {
      isSpinning.current = false;
      clearTimeout(stopTimer.current);
      if (!isDragging.current) onStop(nativeEvent.contentOffset.y);
    },
    accessible: true,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      onMoveByRows(nativeEvent.actionName === 'increment' ? 1 : -1),
  };
}

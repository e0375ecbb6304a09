import { useEffect, useRef } from 'react';
import type { AccessibilityActionEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { WheelScrollOptions } from './wheelScrollOptions';

type Scroll = NativeSyntheticEvent<NativeScrollEvent>;

/** A released wheel that doesn't begin to roll within this time stands still. */
const MOMENTUM_WAIT = 50;

/** Props of a scroller whose rows the phone brings into line by itself. */
export function useWheelScroll({ onStop, onRoll, onStep }: WheelScrollOptions): object {
  const dragging = useRef(false);
  const rolling = useRef(false);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(waiting.current), []);

  return {
    scrollEventThrottle: 16,
    onScroll({ nativeEvent }: Scroll) {
      if (rolling.current) onRoll(nativeEvent.contentOffset.y);
    },
    onScrollBeginDrag() {
      dragging.current = true;
      rolling.current = false;
      clearTimeout(waiting.current);
    },
    onScrollEndDrag({ nativeEvent }: Scroll) {
      dragging.current = false;
      clearTimeout(waiting.current);
      waiting.current = setTimeout(() => onStop(nativeEvent.contentOffset.y), MOMENTUM_WAIT);
    },
    onMomentumScrollBegin() {
      rolling.current = true;
      clearTimeout(waiting.current);
    },
    onMomentumScrollEnd({ nativeEvent }: Scroll) {
      rolling.current = false;
      clearTimeout(waiting.current);
      if (!dragging.current) onStop(nativeEvent.contentOffset.y);
    },
    accessible: true,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      onStep(nativeEvent.actionName === 'increment' ? 1 : -1),
  };
}

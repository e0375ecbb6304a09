import type { KeyboardEvent } from 'react';
import type { AccessibilityActionEvent } from 'react-native';

// The days run clockwise on the ring, also in right-to-left languages. The right arrow therefore selects the next day.
const DAY_OFFSETS: Record<string, number> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 7,
  PageDown: -7,
  End: Number.POSITIVE_INFINITY,
  Home: Number.NEGATIVE_INFINITY,
};

/** Returns props with which keyboard and screen reader users can change the selected day. */
export const getSliderProps = (changeDay: (dayOffset: number) => void): object => ({
  accessible: true,
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    const dayOffset = DAY_OFFSETS[event.key];
    if (!dayOffset) return;
    event.preventDefault();
    changeDay(dayOffset);
  },
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction({ nativeEvent }: AccessibilityActionEvent) {
    changeDay(nativeEvent.actionName === 'increment' ? 1 : -1);
  },
});

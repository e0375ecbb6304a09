import type { KeyboardEvent } from 'react';
import type { AccessibilityActionEvent } from 'react-native';

// On the ring days go on clockwise, whatever the script.
const KEYS: Record<string, number> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 7,
  PageDown: -7,
  End: Number.POSITIVE_INFINITY,
  Home: Number.NEGATIVE_INFINITY,
};

/** Lets keys, and the screen readers of phones, turn the dial. */
export const getSliderProps = (step: (days: number) => void): object => ({
  accessible: true,
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    const days = KEYS[event.key];
    if (!days) return;
    event.preventDefault();
    step(days);
  },
  accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
  onAccessibilityAction({ nativeEvent }: AccessibilityActionEvent) {
    step(nativeEvent.actionName === 'increment' ? 1 : -1);
  },
});

/*
 * Turns touches and screen reader actions into slider values and reports them as start, change,
 * complete. Drags and taps run in worklets: they share `lastValue`, move the thumb through
 * `thumbFraction` and hand the callbacks to the React Native thread. Screen reader actions call
 * the callbacks directly and don't touch `thumbFraction`.
 */
import { type AccessibilityActionEvent, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { SliderGripProps } from './sliderGripProps';
import { fractionToValue, valueToFraction } from './sliderRange';

/** Moves the thumb by a horizontal drag or a tap. A vertical swipe scrolls the page instead. */
export function SliderGrip({
  value,
  thumbFraction,
  thumbWidth,
  touchWidth,
  onSlidingStart,
  onValueChange,
  onSlidingComplete,
  'aria-label': ariaLabel,
  'aria-valuetext': valueText,
  ...range
}: SliderGripProps) {
  const { min, max, step, startsAt } = range;
  const trackWidth = useSharedValue(0);
  const lastValue = useSharedValue(value);

  // Moves the thumb's centre to `x`. Half of `touchWidth` at each end is out of its reach: with a
  // grip 324 wide and a `touchWidth` of 44, `x` = 162 gives 140 / 280 = 0.5.
  const moveTo = (x: number) => {
    'worklet';
    const newValue = fractionToValue((x - touchWidth / 2) / (trackWidth.get() - touchWidth), {
      min,
      max,
      step,
      startsAt,
    });
    // Many finger positions give the same value when there are steps; each value is reported only
    // once in a row.
    if (newValue === lastValue.get()) return;
    lastValue.set(newValue);
    thumbFraction.set(valueToFraction(newValue, { min, max, step, startsAt }));
    scheduleOnRN(onValueChange, newValue);
  };
  const startSliding = (x: number) => {
    'worklet';
    // The parent may have changed or refused the last reported value, so each slide compares with
    // the current `value` again.
    lastValue.set(value);
    scheduleOnRN(onSlidingStart);
    moveTo(x);
  };
  // The drag starts after 4 points sideways, but fails if the finger first moves 12 points up or
  // down, which leaves the touch to the scrolling page.
  const pan = Gesture.Pan()
    .withTestId('slide')
    .activeOffsetX([-4, 4])
    .failOffsetY([-12, 12])
    .onStart(({ x }) => startSliding(x))
    .onUpdate(({ x }) => moveTo(x))
    .onEnd(() => scheduleOnRN(onSlidingComplete, lastValue.get()));
  // A tap is a complete slide in one go. `Race` lets only one of the two gestures win, so a touch
  // isn't reported twice.
  const tap = Gesture.Tap().onEnd(({ x }, succeeded) => {
    if (!succeeded) return;
    startSliding(x);
    scheduleOnRN(onSlidingComplete, lastValue.get());
  });

  const handleScreenReaderAction = ({ nativeEvent }: AccessibilityActionEvent) => {
    // Without steps, one action moves by a tenth of the range: 0.1 for 0 to 1. At either end the
    // clamped value equals `value`, and nothing is reported.
    const change = (step || (max - min) / 10) * (nativeEvent.actionName === 'increment' ? 1 : -1);
    const newValue = Math.min(max, Math.max(min, value + change));
    if (newValue === value) return;
    onSlidingStart();
    onValueChange(newValue);
    onSlidingComplete(newValue);
  };

  // Negative if the touch area is wider than the thumb: 20 and 44 give -12, so the grip sticks out
  // by 12 at both ends. Its first reachable point, 22 from its edge, then lies 10 inside the
  // track, where the thumb's centre stops.
  const horizontalInset = (thumbWidth - touchWidth) / 2;
  return (
    <GestureDetector gesture={Gesture.Race(pan, tap)}>
      <View
        accessible
        role="slider"
        aria-label={ariaLabel}
        accessibilityValue={{ min, max, now: value, text: valueText }}
        accessibilityActions={SCREEN_READER_ACTIONS}
        onAccessibilityAction={handleScreenReaderAction}
        onLayout={({ nativeEvent }) => trackWidth.set(nativeEvent.layout.width)}
        style={[styles.grip, { left: horizontalInset, right: horizontalInset }]}
      />
    </GestureDetector>
  );
}

const SCREEN_READER_ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

const styles = StyleSheet.create({ grip: { position: 'absolute', top: 0, bottom: 0 } });

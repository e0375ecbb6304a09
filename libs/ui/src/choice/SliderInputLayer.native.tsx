import { type AccessibilityActionEvent, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { SliderInputLayerProps } from './sliderInputLayerProps';
import { fractionToValue, valueToFraction } from './sliderRange';

/** Moves the thumb by a horizontal drag or a tap. A vertical swipe scrolls the page instead. */
export function SliderInputLayer({
  value,
  thumbPosition,
  thumbWidth,
  touchAreaWidth,
  onSlidingStart,
  onValueChange,
  onSlidingComplete,
  'aria-label': ariaLabel,
  'aria-valuetext': valueText,
  ...range
}: SliderInputLayerProps) {
  const { min, max, step, lowestValueSide } = range;
  const trackWidth = useSharedValue(0);
  const lastValue = useSharedValue(value);

  const moveTo = (x: number) => {
    'worklet';
    const newValue = fractionToValue((x - touchAreaWidth / 2) / (trackWidth.get() - touchAreaWidth), {
      min,
      max,
      step,
      lowestValueSide,
    });
    if (newValue === lastValue.get()) return;
    lastValue.set(newValue);
    thumbPosition.set(valueToFraction(newValue, { min, max, step, lowestValueSide }));
    scheduleOnRN(onValueChange, newValue);
  };
  const startSliding = (x: number) => {
    'worklet';
    lastValue.set(value);
    scheduleOnRN(onSlidingStart);
    moveTo(x);
  };
  const pan = Gesture.Pan()
    .withTestId('slide')
    .activeOffsetX([-4, 4])
    .failOffsetY([-12, 12])
    .onStart(({ x }) => startSliding(x))
    .onUpdate(({ x }) => moveTo(x))
    .onEnd(() => scheduleOnRN(onSlidingComplete, lastValue.get()));
  const tap = Gesture.Tap().onEnd(({ x }, succeeded) => {
    if (!succeeded) return;
    startSliding(x);
    scheduleOnRN(onSlidingComplete, lastValue.get());
  });

  const handleScreenReaderAction = ({ nativeEvent }: AccessibilityActionEvent) => {
    const change = (step || (max - min) / 10) * (nativeEvent.actionName === 'increment' ? 1 : -1);
    const newValue = Math.min(max, Math.max(min, value + change));
    if (newValue === value) return;
    onSlidingStart();
    onValueChange(newValue);
    onSlidingComplete(newValue);
  };

  const horizontalInset = (thumbWidth - touchAreaWidth) / 2;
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
        style={[styles.touchArea, { left: horizontalInset, right: horizontalInset }]}
      />
    </GestureDetector>
  );
}

const SCREEN_READER_ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

const styles = StyleSheet.create({ touchArea: { position: 'absolute', top: 0, bottom: 0 } });

import { type AccessibilityActionEvent, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { SliderGripProps } from './sliderGripProps';
import { fractionToValue, valueToFraction } from './sliderRange';

/** Slides sideways; a swipe up or down is for what lies around it. */
export function SliderGrip({
  value,
  thumbPosition,
  thumbWidth,
  touchWidth,
  onStart,
  onMove,
  onEnd,
  'aria-label': label,
  'aria-valuetext': text,
  ...scale
}: SliderGripProps) {
  const { min, max, step, startsAt } = scale;
  const width = useSharedValue(0);
  const last = useSharedValue(value);

  const moveTo = (x: number) => {
    'worklet';
    const next = fractionToValue((x - touchWidth / 2) / (width.get() - touchWidth), {
      min,
      max,
      step,
      startsAt,
    });
    if (next === last.get()) return;
    last.set(next);
    thumbPosition.set(valueToFraction(next, { min, max, step, startsAt }));
    scheduleOnRN(onMove, next);
  };
  const begin = (x: number) => {
    'worklet';
    last.set(value);
    scheduleOnRN(onStart);
    moveTo(x);
  };
  const pan = Gesture.Pan()
    .withTestId('slide')
    .activeOffsetX([-4, 4])
    .failOffsetY([-12, 12])
    .onStart(({ x }) => begin(x))
    .onUpdate(({ x }) => moveTo(x))
    .onEnd(() => scheduleOnRN(onEnd, last.get()));
  const tap = Gesture.Tap().onEnd(({ x }, succeeded) => {
    if (!succeeded) return;
    begin(x);
    scheduleOnRN(onEnd, last.get());
  });

  const stepBy = ({ nativeEvent }: AccessibilityActionEvent) => {
    const by = (step || (max - min) / 10) * (nativeEvent.actionName === 'increment' ? 1 : -1);
    const next = Math.min(max, Math.max(min, value + by));
    if (next === value) return;
    onStart();
    onMove(next);
    onEnd(next);
  };

  const beyond = (thumbWidth - touchWidth) / 2;
  return (
    <GestureDetector gesture={Gesture.Race(pan, tap)}>
      <View
        accessible
        role="slider"
        aria-label={label}
        accessibilityValue={{ min, max, now: value, text }}
        accessibilityActions={ACTIONS}
        onAccessibilityAction={stepBy}
        onLayout={({ nativeEvent }) => width.set(nativeEvent.layout.width)}
        style={[styles.grip, { left: beyond, right: beyond }]}
      />
    </GestureDetector>
  );
}

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

const styles = StyleSheet.create({ grip: { position: 'absolute', top: 0, bottom: 0 } });

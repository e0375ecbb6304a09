import { useEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { MIN_TOUCH_SIZE } from '../basics/touchSize';
import { useTheme } from '../theme/useTheme';
import { SliderInputLayer } from './SliderInputLayer';
import { valueToFraction } from './sliderRange';

type Props = {
  /** Ignored while the user drags the thumb. */
  value?: number;
  minimumValue?: number;
  maximumValue?: number;
  /** 0 allows any value between minimum and maximum. */
  step?: number;
  /** The side of the lowest value. */
  lowestValueSide?: 'left' | 'right';
  onSlidingStart?: () => void;
  /** Called with each new value while the user drags the thumb. */
  onValueChange?: (value: number) => void;
  onSlidingComplete?: (value: number) => void;
  style?: StyleProp<ViewStyle>;
  trackStyle?: StyleProp<ViewStyle>;
  thumbStyle?: StyleProp<ViewStyle>;
  thumbTintColor?: string;
  minimumTrackTintColor?: string;
  maximumTrackTintColor?: string;
  /** Size of the area around the thumb that reacts to touches. It can be larger than the visible thumb. */
  thumbTouchSize?: { width: number; height: number };
  'aria-label'?: string;
  /** The value as screen readers announce it, such as "3 of 5". */
  'aria-valuetext'?: string;
};

export function Slider({
  value = 0,
  minimumValue: min = 0,
  maximumValue: max = 1,
  step = 0,
  lowestValueSide = 'left',
  onSlidingStart,
  onValueChange,
  onSlidingComplete,
  style,
  trackStyle,
  thumbStyle,
  thumbTintColor,
  minimumTrackTintColor,
  maximumTrackTintColor,
  thumbTouchSize = { width: MIN_TOUCH_SIZE, height: MIN_TOUCH_SIZE },
  ...ariaProps
}: Props) {
  const { tokens } = useTheme();
  const range = { min, max, step, lowestValueSide };
  const fraction = valueToFraction(value, range);
  const thumbPosition = useSharedValue(fraction);
  const isDragging = useRef(false);
  useEffect(() => {
    if (!isDragging.current) thumbPosition.set(fraction);
  });

  // With steps, animate the jump from one step to the next. Without steps the thumb moves smoothly anyway.
  const animatedThumbPosition = useDerivedValue(() =>
    step ? withTiming(thumbPosition.get(), { duration: STEP_ANIMATION_MS }) : thumbPosition.get(),
  );
  const offsetPercentAtMinValue = lowestValueSide === 'left' ? -100 : 100;
  const thumbMovementStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: `${offsetPercentAtMinValue * (1 - animatedThumbPosition.get())}%` }],
  }));

  const { width = DEFAULT_THUMB_SIZE, height = DEFAULT_THUMB_SIZE } = StyleSheet.flatten(thumbStyle) ?? {};
  const thumbWidth = Number(width);
  // The centre of the thumb stays half its width away from both ends, so the thumb never leaves the track.
  const thumbMovementAreaStyle = [
    styles.thumbMovementArea,
    { left: thumbWidth / 2, right: thumbWidth / 2 },
    thumbMovementStyle,
  ];
  const highestValueSide = lowestValueSide === 'left' ? 'right' : 'left';

  return (
    <View style={[styles.slider, { minHeight: thumbTouchSize.height }, style]}>
      <View
        style={[
          styles.track,
          { backgroundColor: maximumTrackTintColor ?? tokens.DEACTIVE.LIGHT },
          trackStyle,
        ]}
      >
        <Animated.View style={thumbMovementAreaStyle}>
          <View
            style={[
              styles.filled,
              {
                [lowestValueSide]: -thumbWidth / 2,
                backgroundColor: minimumTrackTintColor ?? tokens.PRIMARY.REGULAR,
              },
            ]}
          />
        </Animated.View>
      </View>
      <Animated.View style={thumbMovementAreaStyle}>
        <View
          style={[
            styles.thumb,
            { width, height, [highestValueSide]: -thumbWidth / 2 },
            { backgroundColor: thumbTintColor ?? tokens.PRIMARY.REGULAR },
            thumbStyle,
          ]}
        />
      </Animated.View>
      <SliderInputLayer
        {...range}
        {...ariaProps}
        value={value}
        thumbPosition={thumbPosition}
        thumbWidth={thumbWidth}
        touchAreaWidth={Math.max(thumbWidth, thumbTouchSize.width)}
        onSlidingStart={() => {
          isDragging.current = true;
          onSlidingStart?.();
        }}
        onValueChange={(newValue) => {
          thumbPosition.set(valueToFraction(newValue, range));
          onValueChange?.(newValue);
        }}
        onSlidingComplete={(finalValue) => {
          isDragging.current = false;
          onSlidingComplete?.(finalValue);
        }}
      />
    </View>
  );
}

const DEFAULT_THUMB_SIZE = 20;
const STEP_ANIMATION_MS = 120;

const styles = StyleSheet.create({
  slider: { justifyContent: 'center' },
  track: { height: 4, borderRadius: 100, overflow: 'hidden' },
  thumbMovementArea: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  filled: { ...StyleSheet.absoluteFill },
  thumb: { position: 'absolute', borderRadius: 100 },
});

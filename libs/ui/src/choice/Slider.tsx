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
import { SliderGrip } from './SliderGrip';
import { valueToFraction } from './sliderRange';

type Props = {
  /** Shown whenever nothing holds the thumb. */
  value?: number;
  minimumValue?: number;
  maximumValue?: number;
  /** 0 is any value. */
  step?: number;
  /** The end at which the lowest value lies. */
  startsAt?: 'left' | 'right';
  onSlidingStart?: () => void;
  /** Called with each new value while the thumb is held. */
  onValueChange?: (value: number) => void;
  onSlidingComplete?: (value: number) => void;
  style?: StyleProp<ViewStyle>;
  trackStyle?: StyleProp<ViewStyle>;
  thumbStyle?: StyleProp<ViewStyle>;
  thumbTintColor?: string;
  minimumTrackTintColor?: string;
  maximumTrackTintColor?: string;
  /** What a finger may take hold of. */
  thumbTouchSize?: { width: number; height: number };
  'aria-label'?: string;
  /** The value in words. */
  'aria-valuetext'?: string;
};

/** A thumb on a track, to choose a value by its place. */
export function Slider({
  value = 0,
  minimumValue: min = 0,
  maximumValue: max = 1,
  step = 0,
  startsAt = 'left',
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
  ...spoken
}: Props) {
  const { tokens } = useTheme();
  const scale = { min, max, step, startsAt };
  const share = valueToFraction(value, scale);
  const place = useSharedValue(share);
  const isHeld = useRef(false);
  useEffect(() => {
    if (!isHeld.current) place.set(share);
  });

  // From one step to the next it glides; a value that moves by itself needs no help.
  const shown = useDerivedValue(() => (step ? withTiming(place.get(), { duration: GLIDE }) : place.get()));
  const away = startsAt === 'left' ? -100 : 100;
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: `${away * (1 - shown.get())}%` }] }));

  const { width = THUMB, height = THUMB } = StyleSheet.flatten(thumbStyle) ?? {};
  const thumbWidth = Number(width);
  // The thumb's middle goes from half a thumb to half a thumb before the end.
  const way = [styles.way, { left: thumbWidth / 2, right: thumbWidth / 2 }, moved];
  const front = startsAt === 'left' ? 'right' : 'left';

  return (
    <View style={[styles.slider, { minHeight: thumbTouchSize.height }, style]}>
      <View
        style={[
          styles.track,
          { backgroundColor: maximumTrackTintColor ?? tokens.DEACTIVE.LIGHT },
          trackStyle,
        ]}
      >
        <Animated.View style={way}>
          <View
            style={[
              styles.filled,
              {
                [startsAt]: -thumbWidth / 2,
                backgroundColor: minimumTrackTintColor ?? tokens.PRIMARY.REGULAR,
              },
            ]}
          />
        </Animated.View>
      </View>
      <Animated.View style={way}>
        <View
          style={[
            styles.thumb,
            { width, height, [front]: -thumbWidth / 2 },
            { backgroundColor: thumbTintColor ?? tokens.PRIMARY.REGULAR },
            thumbStyle,
          ]}
        />
      </Animated.View>
      <SliderGrip
        {...scale}
        {...spoken}
        value={value}
        thumbPosition={place}
        thumbWidth={thumbWidth}
        touchWidth={Math.max(thumbWidth, thumbTouchSize.width)}
        onStart={() => {
          isHeld.current = true;
          onSlidingStart?.();
        }}
        onMove={(next) => {
          place.set(valueToFraction(next, scale));
          onValueChange?.(next);
        }}
        onEnd={(last) => {
          isHeld.current = false;
          onSlidingComplete?.(last);
        }}
      />
    </View>
  );
}

const THUMB = 20;
const GLIDE = 120;

const styles = StyleSheet.create({
  slider: { justifyContent: 'center' },
  track: { height: 4, borderRadius: 100, overflow: 'hidden' },
  way: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'none' },
  filled: { ...StyleSheet.absoluteFill },
  thumb: { position: 'absolute', borderRadius: 100 },
});

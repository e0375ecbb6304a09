import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

export type TimeProgressHandle = {
  /** Fills the rest of the bar within `duration`, in milliseconds. */
  startAnimation: (duration?: number) => void;
  /** Pauses the bar at its current position. `onEnd` isn't called. */
  cancelAnimation: () => void;
  /** The filled part of the bar in percent, from 0 to 100, not its width in pixels. It can also be set. */
  width: SharedValue<number>;
};

type Props = {
  ref?: Ref<TimeProgressHandle>;
  /** Default duration for `startAnimation`, in milliseconds. */
  duration?: number;
  /** Called when the bar is full, but not after `cancelAnimation`. */
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * A bar that fills from right to left within a given time. It also moves if the user prefers reduced motion, because it
 * shows the remaining time.
 */
export function TimeProgress({ ref, duration: defaultDuration = 5000, onEnd, style }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const filledPercent = useSharedValue(0);
  const onEndRef = useRef(onEnd);
  useEffect(() => {
    onEndRef.current = onEnd;
  }, [onEnd]);

  useImperativeHandle(ref, () => {
    const handleEnd = () => onEndRef.current?.();
    return {
      width: filledPercent,
      startAnimation(duration = defaultDuration) {
        const timing = { duration, easing: Easing.linear, reduceMotion: ReduceMotion.Never };
        filledPercent.set(
          withTiming(100, timing, (isFinished) => {
            'worklet';
            if (isFinished) scheduleOnRN(handleEnd);
          }),
        );
      },
      cancelAnimation: () => cancelAnimation(filledPercent),
    };
  }, [filledPercent, defaultDuration]);
  useEffect(() => () => cancelAnimation(filledPercent), [filledPercent]);

  const fillStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: `${100 - filledPercent.get()}%` }],
  }));
  return (
    <View style={[styles.track, style]}>
      <Animated.View style={[styles.fill, fillStyle]} />
    </View>
  );
}

const getStyles = themed(({ ON_COLOR }) =>
  StyleSheet.create({
    track: {
      alignSelf: 'center',
      width: '100%',
      height: 5,
      borderRadius: 5,
      overflow: 'hidden',
      backgroundColor: 'rgba(255, 255, 255, 0.4)',
    },
    fill: { height: 5, borderRadius: 10, backgroundColor: ON_COLOR.REGULAR },
  }),
);

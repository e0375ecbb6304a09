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
  /** Fills what is left within `duration`. */
  startAnimation: (duration?: number) => void;
  /** Stops where it stands. */
  cancelAnimation: () => void;
  /** The filled part in percent, to read and to set. */
  width: SharedValue<number>;
};

type Props = {
  ref?: Ref<TimeProgressHandle>;
  duration?: number;
  /** Follows a fill that wasn't stopped. */
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A thin bar that fills from right to left. It is a clock: it runs however little motion the user wants. */
export function TimeProgress({ ref, duration: usual = 5000, onEnd, style }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const width = useSharedValue(0);
  const latest = useRef(onEnd);
  useEffect(() => {
    latest.current = onEnd;
  }, [onEnd]);

  useImperativeHandle(ref, () => {
    const end = () => latest.current?.();
    return {
      width,
      startAnimation(duration = usual) {
        const timing = { duration, easing: Easing.linear, reduceMotion: ReduceMotion.Never };
        width.set(
          withTiming(100, timing, (finished) => {
            'worklet';
            if (finished) scheduleOnRN(end);
          }),
        );
      },
      cancelAnimation: () => cancelAnimation(width),
    };
  }, [width, usual]);
  useEffect(() => () => cancelAnimation(width), [width]);

  const filled = useAnimatedStyle(() => ({ transform: [{ translateX: `${100 - width.get()}%` }] }));
  return (
    <View style={[styles.track, style]}>
      <Animated.View style={[styles.fill, filled]} />
    </View>
  );
}

const stylesOf = themed(({ ON_COLOR }) =>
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

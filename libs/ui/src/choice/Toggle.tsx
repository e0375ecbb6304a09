import { useReducedMotion } from '@mirvela/core';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

type Props = {
  isOn: boolean;
  /** Set this on a coloured background, where the normal track colour would be hard to see. */
  isOnColoredBackground?: boolean;
};

/** Displays an on/off state. The surrounding row must handle presses and give screen readers the state. */
export function Toggle({ isOn, isOnColoredBackground = false }: Props) {
  const styles = getStyles(useTheme().tokens);
  const knobTransition = {
    transitionProperty: 'transform' as const,
    transitionDuration: useReducedMotion() ? 0 : 180,
    transform: [{ translateX: isOn ? KNOB_TRAVEL : 0 }],
  };
  return (
    <View
      aria-hidden
      style={[
        styles.track,
        isOn && styles.trackOn,
        isOnColoredBackground && (isOn ? styles.tintedTrackOn : styles.tintedTrack),
      ]}
    >
      <Animated.View style={[styles.knob, isOn && styles.knobOn, knobTransition]} />
    </View>
  );
}

const KNOB_SIZE = 20;
const MARGIN = 4;
const KNOB_TRAVEL = 18;

const getStyles = themed(({ BACKGROUND, CONTROL, PRIMARY, SHADOW }) =>
  StyleSheet.create({
    track: {
      width: KNOB_SIZE + KNOB_TRAVEL + 2 * MARGIN,
      padding: MARGIN,
      borderRadius: KNOB_SIZE / 2 + MARGIN,
      backgroundColor: CONTROL.TRACK,
      pointerEvents: 'none',
    },
    trackOn: { backgroundColor: PRIMARY.LIGHT },
    tintedTrack: { backgroundColor: BACKGROUND.REGULAR },
    tintedTrackOn: { backgroundColor: PRIMARY.MEDIUM },
    knob: {
      width: KNOB_SIZE,
      height: KNOB_SIZE,
      borderRadius: KNOB_SIZE / 2,
      backgroundColor: CONTROL.THUMB,
      boxShadow: `0px 1px 2px 0px ${SHADOW}`,
    },
    knobOn: { backgroundColor: PRIMARY.REGULAR },
  }),
);

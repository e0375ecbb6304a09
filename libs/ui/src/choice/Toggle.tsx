import { useReducedMotion } from '@mirvela/core';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

type Props = {
  isOn: boolean;
  /** Lies on a coloured ground, on which its own track would be lost. */
  hasTintedBackground?: boolean;
};

/** Shows whether a row is on. The row takes the presses and says so to screen readers. */
export function Toggle({ isOn, hasTintedBackground = false }: Props) {
  const styles = stylesOf(useTheme().tokens);
  const slide = {
    transitionProperty: 'transform' as const,
    transitionDuration: useReducedMotion() ? 0 : 180,
    transform: [{ translateX: isOn ? TRAVEL : 0 }],
  };
  return (
    <View
      aria-hidden
      style={[
        styles.track,
        isOn && styles.trackOn,
        hasTintedBackground && (isOn ? styles.tintedTrackOn : styles.tintedTrack),
      ]}
    >
      <Animated.View style={[styles.knob, isOn && styles.knobOn, slide]} />
    </View>
  );
}

const KNOB = 20;
const MARGIN = 4;
const TRAVEL = 18;

const stylesOf = themed(({ BACKGROUND, CONTROL, PRIMARY, SHADOW }) =>
  StyleSheet.create({
    track: {
      width: KNOB + TRAVEL + 2 * MARGIN,
      padding: MARGIN,
      borderRadius: KNOB / 2 + MARGIN,
      backgroundColor: CONTROL.TRACK,
      pointerEvents: 'none',
    },
    trackOn: { backgroundColor: PRIMARY.LIGHT },
    tintedTrack: { backgroundColor: BACKGROUND.REGULAR },
    tintedTrackOn: { backgroundColor: PRIMARY.MEDIUM },
    knob: {
      width: KNOB,
      height: KNOB,
      borderRadius: KNOB / 2,
      backgroundColor: CONTROL.THUMB,
      boxShadow: `0px 1px 2px 0px ${SHADOW}`,
    },
    knobOn: { backgroundColor: PRIMARY.REGULAR },
  }),
);

/*
 * Draws a track with a fixed width of 230 and lets `ProgressFill` cover a part of it. The fill
 * isn't animated when it first appears, but later changes of `percentage` can be.
 */
import { StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/useTheme';
import { ProgressFill } from './ProgressFill';

/** `percentage` is a number from 0 to 100, not from 0 to 1. */
export function PercentageBar({ percentage, fillColor }: { percentage: number; fillColor?: string }) {
  const { tokens } = useTheme();
  return (
    <View style={[styles.track, { backgroundColor: tokens.DEACTIVE.REGULAR }]}>
      <ProgressFill percent={percentage} color={fillColor ?? tokens.CYCLE.OVULATION.REGULAR} />
    </View>
  );
}

/**
 * `overflow` is needed because the fill is as wide as the track and is partly pushed out of it.
 */
const styles = StyleSheet.create({ track: { width: 230, height: 5, borderRadius: 10, overflow: 'hidden' } });

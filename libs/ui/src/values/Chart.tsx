/*
 * Draws two circles of the same size on top of each other: a full pale one as the track and a
 * dashed one whose single dash is the progress. The percentage becomes a fraction of the
 * circumference, which sets the dash length. The text lies in a separate layer above the drawing
 * and comes from `length` and `unit` alone.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';

const CHART_SIZE = 80;
const STROKE_WIDTH = 6;
/**
 * Half of the stroke lies outside the radius. With (80 - 6) / 2 = 37, the outer edge is at 40 and
 * just fits into the drawing.
 */
const RADIUS = (CHART_SIZE - STROKE_WIDTH) / 2;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;

type Props = {
  /** The displayed number, such as 5 in "5 days". It isn't the length of the ring. */
  length?: number;
  unit?: string;
  /** From 0 to 100. */
  progressPercent?: number;
};

/** A progress ring with a text in its middle, such as "5 days". The text doesn't depend on the progress. */
export function Chart({ length: amount = 0, unit = '', progressPercent = 0 }: Props) {
  const { tokens } = useTheme();
  const circleProps = {
    cx: CHART_SIZE / 2,
    cy: CHART_SIZE / 2,
    r: RADIUS,
    strokeWidth: STROKE_WIDTH,
    fill: 'none',
  };
  // Clamped, so 150 gives a full ring and -5 an empty one. At 25 percent, the dash is about 58 of
  // 232 long, and the gap after it is a whole circumference, so no second dash appears. At 0 the
  // circle is left out, because the round line caps could still show as a dot.
  const progress = Math.min(100, Math.max(0, progressPercent)) / 100;
  return (
    <View style={styles.container}>
      <View style={styles.ring}>
        <View style={styles.startAtTop}>
          <Svg width={CHART_SIZE} height={CHART_SIZE}>
            <Circle {...circleProps} stroke={tokens.DEACTIVE.LIGHTER} />
            {progress > 0 && (
              <Circle
                {...circleProps}
                stroke={tokens.CYCLE.PERIOD.REGULAR}
                strokeLinecap="round"
                strokeDasharray={[progress * CIRCUMFERENCE, CIRCUMFERENCE]}
              />
            )}
          </Svg>
        </View>
        <View style={styles.middle}>
          <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{`${amount} ${unit}`}</Text>
        </View>
      </View>
    </View>
  );
}

/**
 * An SVG circle starts at three o'clock, so `startAtTop` turns it back by a quarter. `middle` is a
 * sibling of the turned view, which keeps the text upright.
 */
const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'flex-end' },
  ring: { width: CHART_SIZE, height: CHART_SIZE, marginRight: 16 },
  startAtTop: { transform: [{ rotate: '-90deg' }] },
  middle: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    width: 75,
  },
  text: { fontFamily: FONTS.PERSIAN.MEDIUM, textAlign: 'center' },
});

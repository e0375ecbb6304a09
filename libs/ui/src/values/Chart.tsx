import { StyleSheet, View } from 'react-native';
import { Circle, Svg } from 'react-native-svg';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';

const SIDE = 80;
const LINE = 6;
const RADIUS = (SIDE - LINE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;

type Props = {
  length?: number;
  unit?: string;
  /** From 0 to 100. */
  progressPercent?: number;
};

/** A length within a ring that shows its share. */
export function Chart({ length = 0, unit = '', progressPercent = 0 }: Props) {
  const { tokens } = useTheme();
  const circle = { cx: SIDE / 2, cy: SIDE / 2, r: RADIUS, strokeWidth: LINE, fill: 'none' };
  const share = Math.min(100, Math.max(0, progressPercent)) / 100;
  return (
    <View style={styles.box}>
      <View style={styles.ring}>
        <View style={styles.fromTop}>
          <Svg width={SIDE} height={SIDE}>
            <Circle {...circle} stroke={tokens.DEACTIVE.LIGHTER} />
            {share > 0 && (
              <Circle
                {...circle}
                stroke={tokens.CYCLE.PERIOD.REGULAR}
                strokeLinecap="round"
                strokeDasharray={[share * LENGTH, LENGTH]}
              />
            )}
          </Svg>
        </View>
        <View style={styles.middle}>
          <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{`${length} ${unit}`}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'flex-end' },
  ring: { width: SIDE, height: SIDE, marginRight: 16 },
  fromTop: { transform: [{ rotate: '-90deg' }] },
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

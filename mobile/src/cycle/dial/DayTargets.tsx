import { Pressable, StyleSheet, View } from 'react-native';
import { DIMENSIONS, dayAngle, dayStep } from './geometry';
import { withAnchorPoint } from './withAnchorPoint';

const { SIZE, RADIUS, THICKNESS } = DIMENSIONS.SVG;
/** How far a tap may miss the ring, on both sides together. */
const BESIDE = 50;

type Props = { side: number; days: number; onPress: (day: number) => void };

/**
 * The places to tap, one on each day: side by side, so that no tap on the ring goes astray. They are for fingers;
 * the cursor serves the keyboard and screen readers.
 */
export function DayTargets({ side, days, onPress }: Props) {
  const scale = side / SIZE;
  const width = Math.min(dayStep(days) * scale || Number.POSITIVE_INFINITY, DIMENSIONS.CURSOR.SIZE);
  const height = THICKNESS * scale + BESIDE;
  const inset = (SIZE / 2 - RADIUS) * scale;
  const box = { left: (side - width) / 2, top: -height / 2, width, height };
  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.layer]}>
      {Array.from({ length: days }, (_, index) => index + 1).map((day) => (
        <Pressable
          key={day}
          testID={`day-${day}`}
          focusable={false}
          tabIndex={-1}
          onPress={() => onPress(day)}
          style={[
            styles.target,
            box,
            withAnchorPoint(
              { transform: [{ rotate: `${dayAngle(day, days)}deg` }, { translateY: inset }] },
              { x: 0.5, y: 1 },
              { width: side, height: side },
            ),
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none' },
  target: { position: 'absolute' },
});

import { useElevation, useTheme } from '@mirvela/ui';
import { StyleSheet, View } from 'react-native';
import { useDialSize } from './DialFrame';
import { DIMENSIONS } from './geometry';

const { SIZE, RADIUS } = DIMENSIONS.SVG;

/** The dot of today, larger than the others and lifted from the ring. */
export function TodayMarker({ angle }: { angle: number }) {
  const { side } = useDialSize();
  const { tokens } = useTheme();
  const elevation = useElevation(6);
  const radius = DIMENSIONS.TODAY.RATIO * side;
  const turn = (angle * Math.PI) / 180;
  const distance = (RADIUS / SIZE) * side;
  return (
    <View
      testID="today"
      style={[
        styles.marker,
        elevation,
        {
          left: side / 2 + distance * Math.sin(turn) - radius,
          top: side / 2 - distance * Math.cos(turn) - radius,
          width: 2 * radius,
          height: 2 * radius,
          borderRadius: radius,
          backgroundColor: tokens.ON_COLOR.REGULAR,
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({ marker: { position: 'absolute', pointerEvents: 'none' } });

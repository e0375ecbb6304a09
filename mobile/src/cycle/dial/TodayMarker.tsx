import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { PixelRatio, Platform, StyleSheet, View } from 'react-native';
import { useDialSize } from './DialFrame';
import { DIMENSIONS } from './geometry';

const { SIZE, RADIUS } = DIMENSIONS.SVG;

/** The dot of today, larger than the others and lifted from the ring. */
export function TodayMarker({ angle }: { angle: number }) {
  const { side } = useDialSize();
  const { tokens } = useTheme();
  const size = PixelRatio.roundToNearestPixel(2 * DIMENSIONS.TODAY.RATIO * side);
  const turn = (angle * Math.PI) / 180;
  const distance = (RADIUS / SIZE) * side;
  const place = [
    { translateX: (side - size) / 2 + distance * Math.sin(turn) },
    { translateY: (side - size) / 2 - distance * Math.cos(turn) },
  ];
  return (
    <View
      testID="today"
      style={[
        styles.marker,
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          backgroundColor: tokens.ON_COLOR.REGULAR,
          // Moved and not laid out there: a layout rounds its sides, and the dot with them.
          transform: place,
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  marker: {
    position: 'absolute',
    top: 0,
    left: 0,
    pointerEvents: 'none',
    // The ring is nearly as light as the dot.
    ...(Platform.OS === 'android' ? { elevation: 6 } : { boxShadow: '0px 1px 4px 0px #00000040' }),
  },
});

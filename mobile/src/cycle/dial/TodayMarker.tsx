import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { PixelRatio, Platform, StyleSheet, View } from 'react-native';
import { useDialSize } from './DialLayout';
import { DIMENSIONS } from './geometry';

const { SIZE, RADIUS } = DIMENSIONS.SVG;

export function TodayMarker({ angle }: { angle: number }) {
  const { dialSize } = useDialSize();
  const { tokens } = useTheme();
  const markerSize = PixelRatio.roundToNearestPixel(2 * DIMENSIONS.TODAY.RATIO * dialSize);
  const radians = (angle * Math.PI) / 180;
  const ringRadius = (RADIUS / SIZE) * dialSize;
  const transform = [
    { translateX: (dialSize - markerSize) / 2 + ringRadius * Math.sin(radians) },
    { translateY: (dialSize - markerSize) / 2 - ringRadius * Math.cos(radians) },
  ];
  return (
    <View
      testID="today"
      style={[
        styles.marker,
        {
          width: markerSize,
          height: markerSize,
          borderRadius: markerSize / 2,
          backgroundColor: tokens.ON_COLOR.REGULAR,
          // Don't use `left` and `top` here. The layout rounds them to whole pixels, which deforms a small dot.
          transform,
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
    // Without a shadow, the light dot would hardly be visible on the grey ring.
    ...(Platform.OS === 'android' ? { elevation: 6 } : { boxShadow: '0px 1px 4px 0px #00000040' }),
  },
});

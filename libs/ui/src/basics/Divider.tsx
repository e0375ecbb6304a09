import { PixelRatio, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '../theme/useTheme';

type Props = {
  /** Defaults to the theme's `DIVIDER` colour. */
  color?: string;
  /** Renders a vertical line between the items of a row. It is as high as the row. */
  vertical?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function Divider({ color, vertical = false, style }: Props) {
  const { tokens } = useTheme();
  return (
    <View
      style={[
        vertical ? styles.vertical : styles.horizontal,
        { backgroundColor: color || tokens.DIVIDER },
        style,
      ]}
    />
  );
}

const THICKNESS = PixelRatio.roundToNearestPixel(1);

const styles = StyleSheet.create({
  horizontal: { height: THICKNESS, borderRadius: 1 },
  vertical: { width: THICKNESS, borderRadius: 1, alignSelf: 'stretch' },
});

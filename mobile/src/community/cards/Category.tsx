import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

type Props = {
  icon: string;
  /** For the icon. */
  color: string;
  backgroundColor: string;
  title: string;
  iconSize?: number;
  /** Without it the tile can't be pressed. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  iconWrapperStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** A topic with its sign. */
export function Category({
  icon,
  color,
  backgroundColor,
  title,
  iconSize = 24,
  onPress,
  style,
  iconWrapperStyle,
  textStyle,
}: Props) {
  const content = (
    <>
      <View style={[styles.box, { backgroundColor }, iconWrapperStyle]}>
        <Icon name={icon} size={iconSize} color={color} />
      </View>
      <Text numberOfLines={2} style={[styles.title, textStyle]}>
        {title}
      </Text>
    </>
  );
  if (!onPress) return <View style={[styles.tile, style]}>{content}</View>;
  return (
    <Press fadeOnPress role="link" style={[styles.tile, style]} onPress={onPress}>
      {content}
    </Press>
  );
}

export const CATEGORY_TILE = { width: 76, height: 92, box: 48 };

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    gap: 8,
    width: CATEGORY_TILE.width,
    minHeight: CATEGORY_TILE.height,
    borderRadius: 8,
  },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: CATEGORY_TILE.box,
    height: CATEGORY_TILE.box,
    borderRadius: 8,
  },
  title: { fontSize: 12, textAlign: 'center' },
});

import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

type Props = {
  icon: string;
  color: string;
  backgroundColor: string;
  title: string;
  iconSize?: number;
  /** Without this function, the tile is plain text instead of a link. */
  onPress?: () => void;
  /** The URL of what `onPress` opens, so that users can open it in a new tab. */
  href?: string;
  style?: StyleProp<ViewStyle>;
  iconWrapperStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export function Category({
  icon,
  color,
  backgroundColor,
  title,
  iconSize = 24,
  onPress,
  href,
  style,
  iconWrapperStyle,
  textStyle,
}: Props) {
  const content = (
    <>
      <View style={[styles.iconBox, { backgroundColor }, iconWrapperStyle]}>
        <Icon name={icon} size={iconSize} color={color} />
      </View>
      <Text numberOfLines={2} style={[styles.title, textStyle]}>
        {title}
      </Text>
    </>
  );
  if (!onPress) return <View style={[styles.tile, style]}>{content}</View>;
  return (
    <Press fadeOnPress role="link" style={[styles.tile, style]} href={href} onPress={onPress}>
      {content}
    </Press>
  );
}

export const CATEGORY_TILE = { width: 76, height: 92, iconBoxSize: 48 };

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    gap: 8,
    width: CATEGORY_TILE.width,
    minHeight: CATEGORY_TILE.height,
    borderRadius: 8,
  },
  iconBox: {
    alignItems: 'center',
    justifyContent: 'center',
    width: CATEGORY_TILE.iconBoxSize,
    height: CATEGORY_TILE.iconBoxSize,
    borderRadius: 8,
  },
  title: { fontSize: 12, textAlign: 'center' },
});

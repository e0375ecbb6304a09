/*
 * Draws one pressable tile with an optional icon above a label that is cut off after one line. The
 * colors come from the current theme, and the parent decides what a press does.
 */
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/**
 * Without an `image`, or with an empty one, the icon is left out, but its 60 by 60 container
 * stays. This keeps the labels of neighboring tiles at the same height.
 */
type Props = {
  image?: string;
  label: string;
  /** The URL of what `onPress` opens. */
  href?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A link to a subcategory, shown on the product list page (PLP) of its parent category. */
export function PlpSubCategoryItem({ image, label, href, onPress, style }: Props) {
  const styles = getStyles(useTheme().tokens);
  return (
    <Press fadeOnPress disableHitSlop role="link" style={[styles.tile, style]} href={href} onPress={onPress}>
      <View style={styles.iconContainer}>
        {!!image && (
          <Image
            alt=""
            source={resizeImage(image, { width: ICON_SIZE })}
            width={ICON_SIZE}
            height={ICON_SIZE}
            loadingType={ImageLoadingType.None}
            backgroundColor="transparent"
          />
        )}
      </View>
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
    </Press>
  );
}

/**
 * Used both to request a resized image and to display it, so the two sizes stay equal. In the
 * container of 60, an icon of 40 leaves 10 free on each side.
 */
const ICON_SIZE = 40;

/**
 * The container (60) and the label's line (20) take 80 of the minimum height of 100, so centering
 * leaves 10 above and below.
 */
const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    tile: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 100,
      minHeight: 100,
      paddingHorizontal: 4,
      borderRadius: 12,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    iconContainer: { alignItems: 'center', justifyContent: 'center', width: 60, height: 60 },
    label: { fontSize: 12, lineHeight: 20, textAlign: 'center' },
  }),
);

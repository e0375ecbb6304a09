/*
 * Renders a pressable card with a square picture above a centred title. A press first opens the
 * item's deep link, if it has one, and then passes the card's `index` to the parent.
 */
import type { ItemWithTitle } from '@mirvela/layout/src/types';
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

type Props = {
  /**
   * `link` may be missing, so an item that leads nowhere can still be shown. Such a card reacts to
   * presses only if `onPress` is given; with neither of them it is disabled.
   */
  item: Omit<ItemWithTitle, 'link'> & Partial<Pick<ItemWithTitle, 'link'>>;
  index: number;
  width: number;
  imageStyles?: StyleProp<ViewStyle>;
  /** Called after the card has opened the link of `item`. Use it for analytics. */
  onPress?: (index: number) => void;
};

export function ShopCategoryCard({ item, index, width, imageStyles, onPress }: Props) {
  const { deepLink } = useDeepLink();
  const { link, image, title } = item;
  const titleLineCount = useScaledLineCount(1);

  // The order matters to callers: `onPress` runs after `deepLink` has been called, and it also
  // runs for an item without a link.
  function openCategory() {
    if (link) deepLink(link);
    onPress?.(index);
  }

  return (
    <Press
      role="link"
      disableHitSlop
      fadeOnPress
      disabled={!link && !onPress}
      href={getLinkUrl(link)}
      onPress={openCategory}
      style={[styles.card, { width }]}
    >
      <Image
        alt=""
        source={image}
        resizeMode="contain"
        backgroundColor="transparent"
        style={[{ width, height: width }, imageStyles]}
      />
      <Text numberOfLines={titleLineCount} style={styles.title}>
        {title}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12, lineHeight: 24, textAlign: 'center' },
});

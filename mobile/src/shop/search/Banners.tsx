/*
 * Shows the two promotional images of the product search, each taking half of the width, with an
 * optional title above them. The width comes from the window and the height from the aspect ratio
 * delivered with the banners. Pressing an image first dismisses the search and then follows the
 * deep link.
 */
import { type LinkTarget, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { SearchBanners } from '@mirvela/data/src/shop/search';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

/**
 * Width divided by height, so the images are taller than they are wide by default.
 */
const DEFAULT_RATIO = 0.75;

type Props = { banners?: SearchBanners; onDismiss: () => void };

/** Shows two image links side by side. A press closes the search and opens the link. */
export function Banners({ banners, onDismiss }: Props) {
  const { t: translateAccessibilityText } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'SCREENS.PRODUCT_SEARCH.SPOKEN',
  });
  const { deepLink } = useDeepLink();
  // The cap keeps the images within the app's container in a wide browser window. The hooks come
  // before the early return because React needs them in each render, even without banners.
  const width = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) / 2;
  if (!banners) return null;
  const { ratioMetadata: aspectRatio } = banners;
  // In a window 390 wide, if the cap is not lower, an image is 195 wide and by default 195 / 0.75
  // = 260 high. `||` also replaces a ratio of 0, which would make the height infinite.
  const imageSize = { width, height: width / (aspectRatio || DEFAULT_RATIO) };
  // The right banner comes first because the row is reversed. It is thus also the one announced as
  // number 1.
  const links = [
    { image: banners.rightImageUrl, link: { type: banners.rightLinkType, url: banners.rightLinkUrl } },
    { image: banners.leftImageUrl, link: { type: banners.leftLinkType, url: banners.leftLinkUrl } },
  ];

  // The order matters: the search closes before the link's target opens.
  function openLink(link: LinkTarget) {
    onDismiss();
    deepLink(link);
  }

  return (
    <View style={styles.banners}>
      {!!banners.title && <Text style={styles.title}>{banners.title}</Text>}
      <View style={styles.row}>
        {links.map(({ image, link }, index) => (
          <Press
            key={image}
            role="link"
            disableHitSlop
            fadeOnPress
            aria-label={translateAccessibilityText('BANNER', { number: index + 1 })}
            href={getLinkUrl(link)}
            onPress={() => openLink(link)}
          >
            <Image alt="" source={image} backgroundColor="transparent" style={[styles.picture, imageSize]} />
          </Press>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banners: { gap: 12, paddingTop: 8 },
  title: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, fontSize: 14 },
  row: { flexDirection: 'row-reverse' },
  picture: { borderRadius: 8 },
});

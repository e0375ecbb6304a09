/*
 * Shows one picture at the full block width, with a height that follows from the picture's own
 * proportions. The resized address is measured first, and the ratio found sets the size of both
 * the picture and the link around it. With a link address the picture can be pressed, which opens
 * the link and, on telehealth pages, logs the click.
 */
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { toEventParameters } from '../clickEvents';
import { DefaultBlock } from '../DefaultBlock';
import { getBlockWidth } from '../sizes';
import type { BlockProps } from '../types';

/** Returns the height of a picture divided by its width, or 0 until the picture has loaded. */
function useHeightToWidthRatio(url: string) {
  // The ratio is stored with the address it belongs to. When the address changes, the next render
  // returns 0 at once instead of stretching the new picture to the old proportions.
  const [measuredPicture, setMeasured] = useState({ url, heightRatio: 0 });
  useEffect(() => {
    let isCurrent = true;
    const updateHeightRatio = (width: number, height: number) => {
      // Ignores a late answer for an earlier address or after unmounting. The width check prevents
      // a division by zero.
      if (isCurrent && width > 0) setMeasured({ url, heightRatio: height / width });
    };
    // A failed measurement changes nothing, so the ratio stays 0 and the picture takes up no
    // height.
    Image.getSize(url, updateHeightRatio, () => undefined);
    return () => {
      isCurrent = false;
    };
  }, [url]);
  return measuredPicture.url === url ? measuredPicture.heightRatio : 0;
}

/** A single picture as wide as the page. It isn't cropped, so its height is 0 until the picture has loaded. */
export function LargeImageBlock({ image, link, isLoading, ...block }: BlockProps['largeImage']) {
  const { layoutType, index, id, title, hasPaddingHorizontal } = block;
  const { deepLink } = useDeepLink();
  const width = getBlockWidth(useWindowDimensions().width, hasPaddingHorizontal);
  const pictureUrl = resizeImage(image, { width: 750 });
  // For example, a picture of 750 by 500 has a ratio of about 0.667, so at a width of 360 it is
  // 240 high.
  const size = { width, height: width * useHeightToWidthRatio(pictureUrl), borderRadius: 8 };
  // There is no item here, so the event carries only the block's position and id. An index of 0 is
  // still logged, as "0".
  const openLink = () => {
    deepLink(link);
    if (layoutType === 'telehealth')
      Analytics.logEvent(
        AnalyticsEvents.THLargeImageClick,
        toEventParameters({ blockIndex: index, blockId: id }),
      );
  };
  const picture = <Image source={{ uri: pictureUrl }} alt={title ?? ''} style={size} />;
  return (
    <DefaultBlock {...block}>
      <View style={hasPaddingHorizontal && styles.inset}>
        {isLoading ? (
          <SkeletonContainer>
            <Skeleton style={{ width, height: (width * 328) / 360, borderRadius: 8 }} />
          </SkeletonContainer>
        ) : link.url ? (
          <Press
            role="link"
            fadeOnPress
            aria-label={title || block.action?.label}
            href={getLinkUrl(link)}
            onPress={openLink}
            style={size}
          >
            {picture}
          </Press>
        ) : (
          picture
        )}
      </View>
    </DefaultBlock>
  );
}

const styles = StyleSheet.create({ inset: { paddingHorizontal: PAGE.PADDING.HORIZONTAL } });

import { useDeepLink } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { toEventParameters } from '../clickEvents';
import { DefaultBlock } from '../DefaultBlock';
import { bodyWidth } from '../sizes';
import type { BlockProps } from '../types';

/** A picture's height divided by its width; 0 until it is known. */
function useShape(address: string) {
  const [measured, setMeasured] = useState({ address, shape: 0 });
  useEffect(() => {
    let isWanted = true;
    const keep = (width: number, height: number) => {
      if (isWanted && width > 0) setMeasured({ address, shape: height / width });
    };
    Image.getSize(address, keep, () => undefined);
    return () => {
      isWanted = false;
    };
  }, [address]);
  return measured.address === address ? measured.shape : 0;
}

/** One picture from side to side, in its own shape. */
export function LargeImageBlock({ image, link, isLoading, ...block }: BlockProps['largeImage']) {
  const { layoutType, index, id, title, hasPaddingHorizontal } = block;
  const { deepLink } = useDeepLink();
  const width = bodyWidth(useWindowDimensions().width, hasPaddingHorizontal);
  const address = resizeImage(image, { width: 750 });
  const size = { width, height: width * useShape(address), borderRadius: 8 };
  const open = () => {
    deepLink(link);
    if (layoutType === 'telehealth')
      Analytics.logEvent(
        AnalyticsEvents.THLargeImageClick,
        toEventParameters({ blockIndex: index, blockId: id }),
      );
  };
  const picture = <Image source={{ uri: address }} alt={title ?? ''} style={size} />;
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
            onPress={open}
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

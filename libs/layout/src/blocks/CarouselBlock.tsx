/*
 * Shows pictures as slides in a box whose size follows the window width and the block's padding.
 * Items are first turned into slide objects with an address, a press handler and a picture, and
 * the swiper receives these with the size and the timer. While loading or after an error,
 * BlockBody puts a skeleton or a retry button in the same box, so the content below doesn't move.
 */
import { getLinkUrl } from '@mirvela/navigation';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { Swiper } from '@mirvela/ui/src/swiper/Swiper';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BlockBody } from '../BlockBody';
import { useOpenItem } from '../clickEvents';
import { DefaultBlock } from '../DefaultBlock';
import { CAROUSEL_DOTS_HEIGHT, getCarouselSize } from '../sizes';
import type { BlockProps } from '../types';

const CLICK_EVENTS = {
  telehealth: AnalyticsEvents.THCarouselClick,
  'e-commerce': AnalyticsEvents.ECommerceSelectCarousel,
};

/** A slideshow of pictures. Each one can open a link. */
export function CarouselBlock({
  items = [],
  autoPlayTimer,
  isLoading,
  isError,
  refetch,
  ...block
}: BlockProps['carousel']) {
  const { width: windowWidth } = useWindowDimensions();
  const { width, height } = getCarouselSize(windowWidth, block.hasPaddingHorizontal);
  // The block title goes along with each click as an extra parameter. If it is undefined,
  // toEventParameters leaves it out.
  const openItem = useOpenItem(block, CLICK_EVENTS, { blockTitle: block.title });
  // A slide without a link address gets no press handler. The index passed to openItem is the
  // position in the full list, so slides without a link count too.
  const slides = items.map((item, index) => ({
    id: item.id,
    onPress: item.link.url ? () => openItem(item, index) : undefined,
    href: getLinkUrl(item.link),
    content: (
      <Image
        source={resizeImage(item.image, { width: 700 })}
        // Load the first picture of the first block at once, because it's visible when the page opens.
        loadsImmediately={index === 0 && block.index === 0}
        backgroundColor="transparent"
        borderRadius={8}
        style={{ width, height }}
      />
    ),
  }));
  // The container has a fixed size in each state. With no slides the swiper isn't rendered at all,
  // but the empty space stays.
  return (
    <DefaultBlock {...block}>
      <View style={[styles.container, { width, height }]}>
        <BlockBody
          {...{ isLoading, isError, refetch }}
          errorStyle={styles.error}
          skeleton={<CarouselSkeleton height={height} />}
        >
          {slides.length > 0 && (
            <Swiper
              // Reset the swiper when the window width or the number of slides changes: its position would be wrong.
              key={`${windowWidth} ${slides.length}`}
              {...{ slides, width, height, autoPlayTimer }}
            />
          )}
        </BlockBody>
      </View>
    </DefaultBlock>
  );
}

/**
 * The picture shape fills the container's height, so the dots land below it, from 21 to 27 under
 * the picture. They rely on the container's bottom margin for room.
 */
const CarouselSkeleton = ({ height }: { height: number }) => (
  <SkeletonContainer>
    <Skeleton style={{ height, borderRadius: 8 }} />
    <View style={styles.dots}>
      {[1, 2, 3].map((dot) => (
        <Skeleton key={dot} style={styles.dot} />
      ))}
    </View>
  </SkeletonContainer>
);

/**
 * The error style needs no height of its own: with flex it fills the container, which already has
 * one.
 */
const styles = StyleSheet.create({
  container: { alignSelf: 'center', marginBottom: CAROUSEL_DOTS_HEIGHT },
  error: { flex: 1 },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 4, marginTop: 21 },
  dot: { width: 6, height: 6, borderRadius: 3 },
});

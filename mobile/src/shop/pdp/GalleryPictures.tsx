/*
 * Keeps a swiper of large pictures and a row of thumbnails in step. The swiper needs its size in
 * numbers, so the area for it is laid out and measured first, and only the thumbnails are rendered
 * until then. The index that the swiper reports marks the current thumbnail and makes the row
 * scroll to it.
 */
import { isFingerMainPointer, SCROLL_BAR_PADDING } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import type { HorizontalScrollHandle } from '@mirvela/ui/src/basics/horizontalScrollProps';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { ZoomableImage } from '@mirvela/ui/src/media/ZoomableImage';
import { Swiper, type SwiperHandle } from '@mirvela/ui/src/swiper/Swiper';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getProductImageUrl } from './getProductImageUrl';
import type { ProductPageData } from './productContent';

/**
 * `initialIndex` counts from 0. `currentIndex` takes it as its starting value only, so a later
 * change of the prop doesn't move the marked thumbnail.
 */
type Props = { pictures: NonNullable<ProductPageData['media']>; initialIndex: number };

/** A large picture that can be zoomed and swiped, above a row of thumbnails. The first picture is on the right. */
export function GalleryPictures({ pictures, initialIndex }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.GALLERY.SPOKEN' });
  const styles = getStyles(useTheme().tokens);
  // Null until the picture area is measured and the swiper is mounted. A thumbnail pressed before
  // that does nothing, thanks to the optional call.
  const swiperRef = useRef<SwiperHandle>(null);
  const thumbnailRowRef = useRef<HorizontalScrollHandle>(null);
  // A width of zero means "not measured yet". Later layouts, such as after a rotation, pass the
  // new size on to the swiper.
  const [pictureAreaSize, setPictureAreaSize] = useState({ width: 0, height: 0 });
  // The pictures are square, so one number is enough for their size. An area of 400 × 600 gives
  // 400 in both cases. An area of 800 × 500 gives 800 for a finger, with 300 of the height cut off
  // by the area's hidden overflow, but 500 for a mouse.
  const { width, height } = pictureAreaSize;
  // A finger can enlarge and move a picture that doesn't fit. With a mouse, the whole picture must be visible.
  const pictureSize = isFingerMainPointer() ? width : Math.min(width, height);
  // No calculation uses this width. It is state so that a layout of the row runs the effect below.
  const [thumbnailRowWidth, setThumbnailRowWidth] = useState(0);
  // Only the swiper sets this index. A press on a thumbnail moves the swiper, which then reports the new index.
  const [currentIndex, setCurrentIndex] = useState(initialIndex);
  // A row without a width can't scroll yet. If the gallery starts at index 7, the run after
  // mounting is skipped, and the run after the row's first layout brings thumbnail 7 into view. A
  // new width scrolls again, because other thumbnails may fit then.
  useEffect(() => {
    if (thumbnailRowWidth) thumbnailRowRef.current?.scrollToChild(currentIndex);
  }, [currentIndex, thumbnailRowWidth]);

  // Slides and thumbnails are made from `pictures` in the same order, one for each picture, so a
  // single index is valid for both. Filtering one of them would break this. The labels count from
  // 1: index 0 of 5 pictures gets number 1.
  return (
    <View style={styles.gallery}>
      <View style={styles.pictures} onLayout={({ nativeEvent }) => setPictureAreaSize(nativeEvent.layout)}>
        {pictureAreaSize.width > 0 && (
          <Swiper
            ref={swiperRef}
            isLazy
            hasDots={false}
            {...pictureAreaSize}
            initialIndex={initialIndex}
            onChange={setCurrentIndex}
            slides={pictures.map(({ id, url }, index) => ({
              id,
              content: (
                <ZoomableImage
                  imageUri={url}
                  alt={t('PICTURE', { number: index + 1, all: pictures.length })}
                  // The user opened the gallery from this picture, so the page has already loaded it in this size.
                  preview={index === initialIndex ? getProductImageUrl(url) : undefined}
                  imageStyle={{ width: pictureSize, aspectRatio: 1 }}
                />
              ),
            }))}
          />
        )}
      </View>
      <HorizontalScroll
        ref={thumbnailRowRef}
        onLayout={({ nativeEvent }) => setThumbnailRowWidth(nativeEvent.layout.width)}
        style={styles.thumbnailRow}
        contentContainerStyle={styles.thumbnailRowContent}
      >
        {pictures.map(({ id, url }, index) => {
          const isCurrent = index === currentIndex;
          // The button carries the label, so its image has an empty `alt` and isn't announced a
          // second time.
          return (
            <Press
              key={id}
              role="button"
              aria-label={t('PICTURE', { number: index + 1, all: pictures.length })}
              aria-current={isCurrent}
              onPress={() => swiperRef.current?.showSlide(index)}
              style={[styles.thumbnail, isCurrent && styles.currentThumbnail]}
            >
              <Image
                alt=""
                source={resizeImage(url, { width: 100, height: 100 })}
                style={styles.thumbnailImage}
              />
            </Press>
          );
        })}
      </HorizontalScroll>
    </View>
  );
}

/**
 * The 116 are the 100 of a thumbnail plus the 16 of padding below it, so change these numbers
 * together. The negative `outlineOffset` draws the outline inside the thumbnail, where the
 * scrolling row can't clip it.
 */
const getStyles = themed(({ DIVIDER, PRIMARY }) =>
  StyleSheet.create({
    gallery: { flex: 1 },
    pictures: { flex: 1, overflow: 'hidden' },
    thumbnailRow: { flexGrow: 0, maxHeight: 116 + SCROLL_BAR_PADDING },
    thumbnailRowContent: { gap: 8, paddingHorizontal: 16, paddingBottom: 16 },
    thumbnail: {
      width: 100,
      height: 100,
      borderWidth: 2,
      borderColor: DIVIDER,
      borderRadius: 12,
      overflow: 'hidden',
      outlineOffset: -5,
    },
    currentThumbnail: { borderWidth: 3, borderColor: PRIMARY.REGULAR },
    thumbnailImage: { width: '100%', height: '100%' },
  }),
);

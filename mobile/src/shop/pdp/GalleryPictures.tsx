import { SCROLL_BAR_PADDING } from '@mirvela/core';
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
import type { ProductRecord } from './content';
import { getProductImageUrl } from './getProductImageUrl';

type Props = { items: NonNullable<ProductRecord['media']>; start: number };

/** One picture to look at closely, and all of them in a row beneath. Both run from right to left. */
export function GalleryPictures({ items, start }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.GALLERY.SPOKEN' });
  const styles = stylesOf(useTheme().tokens);
  const swiper = useRef<SwiperHandle>(null);
  const strip = useRef<HorizontalScrollHandle>(null);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [stripWidth, setStripWidth] = useState(0);
  // Told by the swiper alone, so that no change of it can set off another.
  const [current, setCurrent] = useState(start);
  useEffect(() => {
    if (stripWidth) strip.current?.scrollToChild(current);
  }, [current, stripWidth]);

  return (
    <View style={styles.gallery}>
      <View style={styles.pictures} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
        {size.width > 0 && (
          <Swiper
            ref={swiper}
            isLazy
            hasDots={false}
            {...size}
            initialSlide={start}
            onChange={setCurrent}
            slides={items.map(({ id, url }, index) => ({
              id,
              content: (
                <ZoomableImage
                  imageUri={url}
                  alt={t('PICTURE', { number: index + 1, all: items.length })}
                  // She comes from there, so it is on the device.
                  preview={index === start ? getProductImageUrl(url) : undefined}
                  imageStyle={{ width: size.width, aspectRatio: 1 }}
                />
              ),
            }))}
          />
        )}
      </View>
      <HorizontalScroll
        ref={strip}
        onLayout={({ nativeEvent }) => setStripWidth(nativeEvent.layout.width)}
        style={styles.strip}
        contentContainerStyle={styles.thumbnails}
      >
        {items.map(({ id, url }, index) => {
          const isCurrent = index === current;
          return (
            <Press
              key={id}
              role="button"
              aria-label={t('PICTURE', { number: index + 1, all: items.length })}
              aria-current={isCurrent}
              onPress={() => swiper.current?.showSlide(index)}
              style={[styles.thumbnail, isCurrent && styles.current]}
            >
              <Image alt="" source={resizeImage(url, { width: 100, height: 100 })} style={styles.small} />
            </Press>
          );
        })}
      </HorizontalScroll>
    </View>
  );
}

const stylesOf = themed(({ DIVIDER, PRIMARY }) =>
  StyleSheet.create({
    gallery: { flex: 1 },
    pictures: { flex: 1, overflow: 'hidden' },
    strip: { flexGrow: 0, maxHeight: 116 + SCROLL_BAR_PADDING },
    thumbnails: { gap: 8, paddingHorizontal: 16, paddingBottom: 16 },
    thumbnail: {
      width: 100,
      height: 100,
      borderWidth: 2,
      borderColor: DIVIDER,
      borderRadius: 12,
      overflow: 'hidden',
      outlineOffset: -5,
    },
    current: { borderWidth: 3, borderColor: PRIMARY.REGULAR },
    small: { width: '100%', height: '100%' },
  }),
);

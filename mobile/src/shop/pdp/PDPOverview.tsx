/*
 * Shows the top of a product's page and links its parts. The selected variant belongs to the
 * parent: the selector reports a choice, the parent passes it back, and the SnappPay offer follows
 * from it. A press on a picture opens the gallery at the same picture through a ref. After layout,
 * the height of the picture area is reported to the parent.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { getScreenUrl, PAGES, pushTo } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Image } from '@mirvela/ui/src/media/Image';
import { Swiper } from '@mirvela/ui/src/swiper/Swiper';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { OriginalBadge } from '../product/OriginalBadge';
import { VariantSelector } from '../product/VariantSelector';
import { getProductImageUrl } from './getProductImageUrl';
import { PDPGallery, type PDPGalleryHandle } from './PDPGallery';
import { PDPSnappPayBox } from './PDPSnappPayBox';
import { ProductSaveIcon } from './ProductSaveIcon';
import type { ProductPageData } from './productContent';
import { ShippingMethods } from './ShippingMethods';

export type SelectableVariant = NonNullable<ProductPageData['variants']>[number];

/**
 * The names match the fields of `ProductPageData`, so a parent can spread a whole product into
 * this component.
 */
type Props = Pick<
  ProductPageData,
  'id' | 'name' | 'media' | 'variants' | 'rating' | 'isOriginal' | 'brand' | 'isAddedToWishList'
> & {
  /**
   * Undefined if nothing is selected. No default is chosen here.
   */
  selectedVariant?: SelectableVariant;
  setSelectedVariant: (variant: SelectableVariant) => void;
  /** Called with the height of the pictures. The page shows its sticky tabs after scrolling this far. */
  onSwiperLayout?: (height: number) => void;
};

/** The height of a picture divided by its width. */
const PICTURE_HEIGHT_RATIO = 0.857;

/** The top of a product's page, from its pictures to the delivery methods. */
export function PDPOverview({
  id,
  name,
  media,
  variants,
  rating,
  isOriginal,
  brand,
  isAddedToWishList,
  selectedVariant,
  setSelectedVariant,
  onSwiperLayout: onPicturesHeightChange,
}: Props) {
  const windowSize = useWindowDimensions();
  // The area is centred, so subtracting 40 leaves 20 on each side. If the limit doesn't apply, a
  // window 390 wide gives a width of 350 and a height of 0.857 × 350, about 300.
  const width = Math.min(windowSize.width, MAX_CONTAINER_WIDTH) - 40;
  const height = PICTURE_HEIGHT_RATIO * width;
  const galleryRef = useRef<PDPGalleryHandle>(null);
  // Without media, the picture area stays empty but keeps its size, so its height is still
  // reported.
  const pictures = media ?? [];
  // The offer is part of the variant's pricing, so it can change or vanish with the selection. It
  // is undefined if the variant or its pricing is missing.
  const snappPayOffer = selectedVariant?.pricing?.snappPay;

  // A new window width changes the swiper's key and so remounts it in the new size, which also
  // drops the slide it was on. Only the first picture loads immediately. The brand's wrapper is
  // rendered even without a name, because it keeps the save icon on the left: alone in a reversed
  // row, the icon would move to the right. `!!rating` hides a rating of 0 as well as a missing
  // one, and keeps a bare 0 from being rendered outside `Text`.
  return (
    <View>
      <View
        testID="pictures"
        style={[styles.pictures, { width, height }]}
        onLayout={({ nativeEvent }) => onPicturesHeightChange?.(nativeEvent.layout.height)}
      >
        {pictures.length > 0 && (
          <Swiper
            key={windowSize.width}
            isLazy
            width={width}
            height={height}
            gap={20}
            dotsOffsetFromTop={32}
            pressRole="button"
            slides={pictures.map(({ id: pictureId, url, alt }, index) => ({
              id: pictureId,
              content: (
                <Image
                  source={getProductImageUrl(url)}
                  alt={alt ?? ''}
                  loadsImmediately={index === 0}
                  style={styles.picture}
                />
              ),
              // The index is valid in the gallery because both get the same `pictures` in the same
              // order. If only one list were filtered or sorted, the wrong picture would open.
              onPress: () => galleryRef.current?.show(index),
            }))}
          />
        )}
      </View>
      <View style={styles.row}>
        <View style={styles.brand}>
          {!!brand?.name && (
            <Press
              fadeOnPress
              role="link"
              href={getScreenUrl(PAGES.PRODUCTS.COMPONENT, { type: 'brand', id: brand.id })}
              onPress={() => pushTo(PAGES.PRODUCTS.COMPONENT, { type: 'brand', id: brand.id })}
            >
              <Text style={styles.brandName}>{brand.name}</Text>
            </Press>
          )}
        </View>
        <ProductSaveIcon productId={id} isAddedToWishListDefault={Boolean(isAddedToWishList)} />
      </View>
      <Text role="heading" aria-level={1} style={styles.name}>
        {name}
      </Text>
      {(!!rating || isOriginal) && (
        <View style={[styles.row, styles.badges]}>
          {!!rating && <Rating mode="multi" rating={rating} />}
          {isOriginal && <OriginalBadge />}
        </View>
      )}
      <VariantSelector
        data={variants ?? []}
        value={selectedVariant}
        onChange={setSelectedVariant}
        style={styles.variants}
      />
      <View style={styles.snappPayOffer}>{snappPayOffer && <PDPSnappPayBox {...snappPayOffer} />}</View>
      <ShippingMethods />
      <PDPGallery ref={galleryRef} items={pictures} title={name} />
    </View>
  );
}

/**
 * `badges` comes after `row` in the style array, so its `justifyContent` and its top margin of 8
 * replace those of `row`. In the other order, the badges would be spread apart. `alignItems` in
 * `brand` keeps the link as wide as its text, so that the empty space beside it can't be pressed.
 * The margins of `snappPayOffer` remain without an offer and then leave a gap of 16.
 */
const styles = StyleSheet.create({
  pictures: { alignSelf: 'center', marginTop: 22 },
  picture: { width: '100%', height: '100%', borderRadius: 10 },
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 16,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  brand: { flex: 1, alignItems: 'flex-end' },
  brandName: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  name: {
    marginTop: 8,
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 18,
  },
  badges: { justifyContent: 'flex-start', gap: 12, marginTop: 8 },
  variants: { marginTop: 16, marginHorizontal: PAGE.PADDING.HORIZONTAL },
  snappPayOffer: { marginVertical: 8 },
});

/*
 * Stacks picture, brand, name, rating and price in a pressable card and lays the basket button
 * over its lower left corner. Button and card are siblings, so the button isn't nested in the link
 * and has its own callback, `onAction`. The fragment adds no box, so the button is positioned
 * against the parent, which in `ProductCard` is the view with the card's size.
 */
import { PRODUCT_CARD_SIZE } from '@mirvela/layout/src/sizes';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Image } from '@mirvela/ui/src/media/Image';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { StyleSheet, View } from 'react-native';
import { AddToCardButton } from './AddToCardButton';
import { CardBrandRow } from './CardBrandRow';
import { CardPrice } from './CardPrice';
import type { CardLayoutProps } from './cardLayoutProps';
import { ProductVariants } from './ProductVariants';

/** A tall card for horizontal lists, with the image above the texts. "Horizontal" describes the list, not the card. */
export function ProductCardHorizontal({ href, onPress, onAction, ...product }: CardLayoutProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // `product` is also spread into `CardBrandRow`, which takes the brand and the original flag from
  // it.
  const { id, name, thumbnail, rating, pricing, variants } = product;
  return (
    <>
      <Press role="link" disableHitSlop href={href} onPress={onPress} style={styles.card}>
        <View style={styles.pictureContainer}>
          <Image alt="" source={thumbnail?.url} backgroundColor="transparent" style={styles.picture} />
          <ProductVariants variants={variants} style={styles.variants} />
        </View>
        <CardBrandRow {...product} />
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {!!rating && <Rating rating={rating} />}
        <CardPrice pricing={pricing} variants={variants} />
      </Press>
      <AddToCardButton id={id} name={name} variants={variants} onAction={onAction} style={styles.button} />
    </>
  );
}

/**
 * The name's `minHeight` of 48 is two lines of 24, so a short name takes as much height as a long
 * one. The variants span the picture's full height and are centred along its right edge.
 */
const getStyles = themed(({ BACKGROUND, BORDER }) =>
  StyleSheet.create({
    card: {
      flex: 1,
      padding: 8,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 8,
      backgroundColor: BACKGROUND.WHITE,
    },
    // The image is square: 18 points are the card's padding and border. It shrinks if large text needs more space.
    pictureContainer: { height: PRODUCT_CARD_SIZE.width - 18, flexShrink: 1 },
    picture: { width: '100%', height: '100%' },
    variants: { position: 'absolute', top: 0, right: 0, bottom: 0, justifyContent: 'center' },
    name: { flexShrink: 0, minHeight: 48, fontSize: 14, lineHeight: 24 },
    button: { position: 'absolute', bottom: 8, left: 8 },
  }),
);

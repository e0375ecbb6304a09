/*
 * Arranges a product as a full-width row: `row-reverse` puts the picture with its variants on the
 * right and the column of texts on the left. The basket button follows the pressable card as a
 * sibling and is positioned over the space that `CardPrice` leaves free. As there is no box around
 * the two, the parent must provide the one they are laid out in.
 */
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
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

/** A wide card for vertical lists, with the image beside the texts. "Vertical" describes the list, not the card. */
export function ProductCardVertical({ href, onPress, onAction, ...product }: CardLayoutProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // A rating of 0 counts as no rating. The `!!` below matters, because a bare 0 would be rendered
  // as text outside a `Text`, which React Native rejects.
  const { id, name, thumbnail, rating, pricing, variants } = product;
  return (
    <>
      <Press role="link" disableHitSlop href={href} onPress={onPress} style={styles.card}>
        <View>
          <Image alt="" source={thumbnail?.url} backgroundColor="transparent" style={styles.picture} />
          <ProductVariants variants={variants} style={styles.variants} />
        </View>
        <View style={styles.texts}>
          <CardBrandRow {...product} />
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          {!!rating && <Rating rating={rating} />}
          <CardPrice pricing={pricing} variants={variants} />
        </View>
      </Press>
      <AddToCardButton id={id} name={name} variants={variants} onAction={onAction} style={styles.button} />
    </>
  );
}

/**
 * `alignSelf: 'stretch'` gives the texts the card's full height although the row centres its
 * children; the automatic top margin in `CardPrice` can then push the price to the bottom. The
 * button's `bottom: 16` equals the vertical padding of the texts, so change both together.
 */
const getStyles = themed(({ BACKGROUND, DIVIDER }) =>
  StyleSheet.create({
    card: {
      flexGrow: 1,
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      borderBottomWidth: 1,
      borderBottomColor: DIVIDER,
      backgroundColor: BACKGROUND.WHITE,
    },
    picture: { width: 140, height: 140, borderRadius: 8 },
    variants: { position: 'absolute', right: 4, bottom: 4 },
    texts: { flex: 1, alignSelf: 'stretch', paddingVertical: 16 },
    name: { fontSize: 14, lineHeight: 24 },
    button: { position: 'absolute', bottom: 16, left: 16 },
  }),
);

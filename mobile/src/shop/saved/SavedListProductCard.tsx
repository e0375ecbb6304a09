/*
 * Draws one saved product as a row whose whole area is a link. The link is an invisible layer that
 * fills the card and comes first, so the picture and texts lie above it and let touches through by
 * means of `pointerEvents`. The delete icon keeps its own touches. It calls `onRemove` if the
 * parent gave one, and otherwise opens a confirmation sheet that the card renders itself.
 */
import type { EcommerceSavedList } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { ProductDetail } from '@mirvela/shop/src/products/products';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { OriginalBadge } from '../product/OriginalBadge';
import { getProductUrl, openProduct } from '../product/openProduct';
import { ProductPrice } from '../product/ProductPrice';
import { RemoveSavedProductSheet, type RemoveSavedProductSheetHandle } from './RemoveSavedProductSheet';

/**
 * The entry and the product have separate IDs. The link and the card's own removal use the
 * product's.
 */
export type SavedItem = { id: string; product: ProductDetail };

type Props = {
  item: SavedItem;
  /**
   * Tells the card's own sheet which list to change, so it has no effect if `onRemove` is given.
   */
  listType: EcommerceSavedList;
  /** Called when the user presses the delete icon. By default, the card requests a confirmation and removes the item. */
  onRemove?: () => void;
};

/** A tap anywhere on the card opens the product, except on the delete icon. */
export function SavedListProductCard({ item: { product }, listType, onRemove }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.SAVED_CARD' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // Stays null if `onRemove` is given, because the sheet is not rendered then. The icon's handler
  // makes the same distinction, so it uses this ref only when there is a sheet.
  const removeSheet = useRef<RemoveSavedProductSheetHandle>(null);
  // `brand` and `thumbnail` may be missing: the brand's text is then empty, but it still fills the
  // line and keeps the delete icon at its end. A rating of 0 counts as no rating and is hidden.
  const { id, name, brand, thumbnail, rating, isOriginal, pricing, variants } = product;
  // The link must remain the first child: placed later, it would cover the delete icon. It carries
  // the product's name for screen readers, so the picture has an empty `alt`. The button at the
  // bottom has no handler of its own, and a tap on it falls through to the link.
  return (
    <View style={styles.card}>
      <Press
        disableHitSlop
        role="link"
        aria-label={name}
        style={styles.productLink}
        href={getProductUrl(id)}
        onPress={() => openProduct(id)}
      />
      <Image alt="" source={thumbnail?.url} backgroundColor="transparent" style={styles.picture} />
      <View style={styles.texts}>
        <View style={styles.headline}>
          <Text numberOfLines={1} style={styles.brand}>
            {brand?.name}
          </Text>
          <Icon
            name="Delete"
            color={tokens.SEMANTIC.ERROR.REGULAR}
            aria-label={t('SPOKEN.REMOVE', { name })}
            onPress={onRemove ?? (() => removeSheet.current?.open(id))}
          />
        </View>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        {!!rating && <Rating rating={rating} />}
        {isOriginal && (
          <View style={styles.badge}>
            <OriginalBadge />
          </View>
        )}
        <View style={styles.priceAndButton}>
          <ProductPrice pricing={pricing} variants={variants} />
          <Button disabledWithoutStyle label={t('GOTO_PDP')} style={styles.openButton} />
        </View>
      </View>
      {!onRemove && <RemoveSavedProductSheet ref={removeSheet} listType={listType} />}
    </View>
  );
}

/**
 * `none` lets touches pass through an element and its children, while `box-none` does so for the
 * element alone. `texts` and `headline` need `box-none` because they contain the delete icon:
 * `none` would make the icon dead, and the default would keep taps between the texts from the
 * link. The negative `outlineOffset` draws the focus outline 2 inside the card's edge. `marginTop:
 * 'auto'` pushes the price row to the bottom of the card.
 */
const getStyles = themed(({ BACKGROUND, DIVIDER }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      minHeight: 224,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      borderBottomWidth: 1,
      borderBottomColor: DIVIDER,
      backgroundColor: BACKGROUND.WHITE,
    },
    productLink: { ...StyleSheet.absoluteFill, outlineOffset: -2 },
    picture: { width: 140, height: 140, borderRadius: 8, pointerEvents: 'none' },
    texts: { flex: 1, alignSelf: 'stretch', paddingVertical: 16, pointerEvents: 'box-none' },
    headline: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      minHeight: 24,
      pointerEvents: 'box-none',
    },
    brand: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12, pointerEvents: 'none' },
    name: { fontSize: 14, lineHeight: 24, pointerEvents: 'none' },
    badge: { alignSelf: 'flex-end', pointerEvents: 'none' },
    priceAndButton: {
      flexDirection: 'row-reverse',
      // On a narrow phone or with large text, the button moves below the price.
      flexWrap: 'wrap',
      alignItems: 'flex-end',
      gap: 8,
      marginTop: 'auto',
      pointerEvents: 'none',
    },
    openButton: { marginRight: 'auto' },
  }),
);

import { loadWithRetry } from '@mirvela/core';
import { PRODUCT_CARD_SIZE } from '@mirvela/layout/src/sizes';
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { type ComponentType, lazy, Suspense } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { CardLayoutProps } from './cardLayoutProps';
import type { ProductCardData } from './model';
import { getProductUrl, openProduct } from './openProduct';
import type { BasketAction } from './useBasketActions';

const createLazyLayout = (load: () => Promise<ComponentType<CardLayoutProps>>) =>
  lazy(async () => ({ default: await loadWithRetry(load) }));

const LAZY_LAYOUTS = {
  horizontal: createLazyLayout(() =>
    import('./ProductCardHorizontal').then((file) => file.ProductCardHorizontal),
  ),
  vertical: createLazyLayout(() => import('./ProductCardVertical').then((file) => file.ProductCardVertical)),
};

type Props = ProductCardData & {
  /** Use `horizontal` in a horizontal row of cards, and `vertical` in a vertical list. */
  variant?: keyof typeof LAZY_LAYOUTS;
  /** The layout component for `variant`. Without it, the card is empty until the component's code has loaded. */
  Layout?: ComponentType<CardLayoutProps>;
  style?: StyleProp<ViewStyle>;
  /** Called before the card opens the product. Use it for analytics. */
  onPress?: (id: string) => void;
  /** Called after the user has changed the basket with this card. Use it for analytics. */
  onAction?: (action: BasketAction) => void;
};

/** A product in a list, with a button that adds it to the basket. A press opens `link`, or else the product's page. */
export function ProductCard({
  variant: listDirection = 'horizontal',
  Layout = LAZY_LAYOUTS[listDirection],
  link,
  style,
  onPress,
  ...product
}: Props) {
  const { deepLink } = useDeepLink();

  const url = link?.url ? getLinkUrl(link) : getProductUrl(product.id);

  function openLinkOrProduct() {
    onPress?.(product.id);
    if (link?.url) deepLink(link);
    else openProduct(product.id);
  }

  return (
    <View style={[styles[listDirection], style]}>
      <Suspense fallback={null}>
        <Layout {...product} href={url} onPress={openLinkOrProduct} />
      </Suspense>
    </View>
  );
}

// These sizes reserve the card's space while the code of its layout is loading.
const styles = StyleSheet.create({
  horizontal: PRODUCT_CARD_SIZE,
  vertical: { width: '100%', minHeight: 200 },
});

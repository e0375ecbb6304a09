import { loadWithRetry } from '@mirvela/core';
import { PRODUCT_CARD_SIZE } from '@mirvela/layout/src/sizes';
import { useDeepLink } from '@mirvela/navigation';
import { type ComponentType, lazy, Suspense } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { CardLayoutProps } from './cardProps';
import type { ProductCardData } from './model';
import { openProduct } from './openProduct';
import type { ReportBasketAction } from './useBasketActions';

const late = (load: () => Promise<ComponentType<CardLayoutProps>>) =>
  lazy(async () => ({ default: await loadWithRetry(load) }));

const LAYOUTS = {
  horizontal: late(() => import('./ProductCardHorizontal').then((file) => file.ProductCardHorizontal)),
  vertical: late(() => import('./ProductCardVertical').then((file) => file.ProductCardVertical)),
};

type Props = ProductCardData & {
  /** For a row of cards, or for a list as wide as the page. */
  variant?: keyof typeof LAYOUTS;
  /** The form itself, from a list that has fetched it with its own code. */
  Layout?: ComponentType<CardLayoutProps>;
  style?: StyleProp<ViewStyle>;
  /** Told of each press, before the card opens anything. */
  onPress?: (id: string) => void;
  onAction?: ReportBasketAction;
};

/** A product of a list, with the button that puts it into the basket. */
export function ProductCard({
  variant = 'horizontal',
  Layout = LAYOUTS[variant],
  link,
  style,
  onPress,
  ...product
}: Props) {
  const { deepLink } = useDeepLink();

  function open() {
    onPress?.(product.id);
    if (link?.url) deepLink(link);
    else openProduct(product.id);
  }

  return (
    <View style={[styles[variant], style]}>
      <Suspense fallback={null}>
        <Layout {...product} onPress={open} />
      </Suspense>
    </View>
  );
}

// The card's place is there before its code.
const styles = StyleSheet.create({
  horizontal: PRODUCT_CARD_SIZE,
  vertical: { width: '100%', minHeight: 200 },
});

import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { BlockBodyProps } from '@mirvela/layout/src/BlockBody';
import { HorizontalItemList } from '@mirvela/layout/src/HorizontalItemList';
import { PRODUCT_CARD_SIZE } from '@mirvela/layout/src/sizes';
import type { ProductItem } from '@mirvela/layout/src/types';
import { Skeleton } from '@mirvela/ui/src/basics/Skeleton';
import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ProductCard } from '../product/ProductCard';
import { ProductCardHorizontal } from '../product/ProductCardHorizontal';
import type { BasketAction } from '../product/useBasketActions';

type ProductCallbacks = {
  onProductPress: (product: ProductItem) => void;
  onBasketChange: (product: ProductItem, action: BasketAction) => void;
};

type Props = BlockBodyProps &
  ProductCallbacks & {
    products?: ProductItem[];
    /** The space between two cards. */
    gap: number;
    /** The space before the first card and after the last one. Defaults to the page's horizontal padding. */
    edgePadding?: number;
    errorStyle?: StyleProp<ViewStyle>;
  };

/**
 * A horizontal list of product cards. A card is an empty box until the user scrolls near it. This way, a long list
 * renders as fast as a short one.
 */
export function ProductRow({ products = [], gap, onProductPress, onBasketChange, ...rowProps }: Props) {
  const { width } = useWindowDimensions();
  const scrollOffset = useSharedValue(0);
  /** How many cards the user has scrolled past. It never decreases, so that rendered cards stay mounted. */
  const [maxPassedCardCount, setMaxPassedCardCount] = useState(0);
  const updateScrolledPastCount = (count: number) =>
    setMaxPassedCardCount((maxCount) => Math.max(maxCount, count));
  useAnimatedReaction(
    () => Math.floor(scrollOffset.get() / (PRODUCT_CARD_SIZE.width + gap)),
    (scrolledPastCount, previousCount) => {
      if (scrolledPastCount !== previousCount) scheduleOnRN(updateScrolledPastCount, scrolledPastCount);
    },
  );
  const visibleCardCount = Math.ceil(Math.min(width, MAX_CONTAINER_WIDTH) / (PRODUCT_CARD_SIZE.width + gap));
  return (
    <HorizontalItemList
      {...rowProps}
      gap={gap}
      height={PRODUCT_CARD_SIZE.height}
      scrollOffset={scrollOffset}
      skeleton={SKELETON_CARDS}
    >
      {products.map((product, index) => (
        <LazyProductCard
          // biome-ignore lint/suspicious/noArrayIndexKey: the same product can occur twice in a row
          key={index}
          isNearViewport={index <= maxPassedCardCount + visibleCardCount}
          {...{ product, onProductPress, onBasketChange }}
        />
      ))}
    </HorizontalItemList>
  );
}

type LazyProductCardProps = ProductCallbacks & { product: ProductItem; isNearViewport: boolean };

const LazyProductCard = memo(function LazyProductCard({
  product,
  isNearViewport,
  onProductPress,
  onBasketChange,
}: LazyProductCardProps) {
  if (!isNearViewport) return <View style={PRODUCT_CARD_SIZE} />;
  return (
    <ProductCard
      {...product}
      Layout={ProductCardHorizontal}
      onPress={() => onProductPress(product)}
      onAction={(action) => onBasketChange(product, action)}
    />
  );
});

const styles = StyleSheet.create({ card: { ...PRODUCT_CARD_SIZE, borderRadius: 8 } });

const SKELETON_CARDS = [1, 2, 3].map((card) => <Skeleton key={card} style={styles.card} />);

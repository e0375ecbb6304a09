import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { BlockBodyProps } from '@mirvela/layout/src/BlockBody';
import { BlockRow } from '@mirvela/layout/src/BlockRow';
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

type Reports = {
  onSelect: (product: ProductItem) => void;
  onAction: (product: ProductItem, action: BasketAction) => void;
};

type Props = BlockBodyProps &
  Reports & {
    products?: ProductItem[];
    /** Between two cards. */
    gap: number;
    /** At both ends, where it isn't the page's own. */
    inset?: number;
    errorStyle?: StyleProp<ViewStyle>;
  };

/** Products side by side. A card is drawn when she comes near it; until then its place is there. */
export function ProductRow({ products = [], gap, onSelect, onAction, ...row }: Props) {
  const { width } = useWindowDimensions();
  const offset = useSharedValue(0);
  const [passed, setPassed] = useState(0);
  const reach = (count: number) => setPassed((before) => Math.max(before, count));
  useAnimatedReaction(
    () => Math.floor(offset.get() / (PRODUCT_CARD_SIZE.width + gap)),
    (count, before) => {
      if (count !== before) scheduleOnRN(reach, count);
    },
  );
  const inSight = Math.ceil(Math.min(width, MAX_CONTAINER_WIDTH) / (PRODUCT_CARD_SIZE.width + gap));
  return (
    <BlockRow {...row} gap={gap} height={PRODUCT_CARD_SIZE.height} offset={offset} skeleton={SKELETON}>
      {products.map((product, index) => (
        <Place
          // biome-ignore lint/suspicious/noArrayIndexKey: a product may stand in a row twice
          key={index}
          isNear={index <= passed + inSight}
          {...{ product, onSelect, onAction }}
        />
      ))}
    </BlockRow>
  );
}

type PlaceProps = Reports & { product: ProductItem; isNear: boolean };

const Place = memo(function Place({ product, isNear, onSelect, onAction }: PlaceProps) {
  if (!isNear) return <View style={PRODUCT_CARD_SIZE} />;
  return (
    <ProductCard
      {...product}
      Layout={ProductCardHorizontal}
      onPress={() => onSelect(product)}
      onAction={(action) => onAction(product, action)}
    />
  );
});

const styles = StyleSheet.create({ card: { ...PRODUCT_CARD_SIZE, borderRadius: 8 } });

const SKELETON = [1, 2, 3].map((card) => <Skeleton key={card} style={styles.card} />);

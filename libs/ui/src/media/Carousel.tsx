import { isTouchDevice, SCROLL_BAR_PADDING } from '@mirvela/core';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Extrapolation,
  interpolate,
  interpolateColor,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { HorizontalScroll } from '../basics/HorizontalScroll';
import { PAGE } from '../basics/page';
import { useTheme } from '../theme/useTheme';

type Props<Item> = {
  data: readonly Item[];
  renderItem: (info: { item: Item; index: number }) => ReactNode;
  /** Pixels from the start of one item to the start of the next, including the gap. The dots need it. */
  itemWidth: number;
};

const getItemKey = (item: unknown, index: number) => String((item as { id?: unknown } | null)?.id ?? index);

/** A horizontal row of cards with a dot for each card. The first card is at the right, as Persian readers expect. */
export function Carousel<Item>({ data, renderItem, itemWidth }: Props<Item>) {
  const scrollOffset = useSharedValue(0);
  const items = data.map((item, index) => (
    <Fragment key={getItemKey(item, index)}>{renderItem({ item, index })}</Fragment>
  ));
  if (data.length <= 1) return <View style={styles.singleItem}>{items}</View>;
  return (
    <View style={styles.container}>
      <HorizontalScroll scrollOffset={scrollOffset} contentContainerStyle={styles.row}>
        {items}
      </HorizontalScroll>
      <View style={styles.dots}>
        {data.map((item, index) => (
          <Dot
            key={getItemKey(item, index)}
            index={index}
            itemWidth={itemWidth}
            scrollOffset={scrollOffset}
          />
        ))}
      </View>
    </View>
  );
}

type DotProps = { index: number; itemWidth: number; scrollOffset: SharedValue<number> };

/** The dot changes gradually while the user scrolls. Its style is animated on the UI thread, without a re-render. */
function Dot({ index, itemWidth, scrollOffset }: DotProps) {
  const { tokens } = useTheme();
  const [inactiveColor, activeColor] = [tokens.DEACTIVE.REGULAR, tokens.PRIMARY.REGULAR];
  const activeStyle = useAnimatedStyle(() => {
    const distance = Math.abs(scrollOffset.get() / itemWidth - index);
    return {
      backgroundColor: interpolateColor(distance, [0, 1], [activeColor, inactiveColor]),
      opacity: interpolate(distance, [0, 1], [1, 0.6], Extrapolation.CLAMP),
      transform: [{ scale: interpolate(distance, [0, 1], [1.4, 1], Extrapolation.CLAMP) }],
    };
  });
  return <Animated.View style={[styles.dot, activeStyle]} />;
}

const styles = StyleSheet.create({
  singleItem: { alignItems: 'center', marginHorizontal: PAGE.PADDING.HORIZONTAL, marginBottom: 20 },
  container: { paddingBottom: SCROLL_BAR_PADDING + (isTouchDevice ? 0 : 15) },
  row: { paddingRight: 16, marginBottom: 10, paddingBottom: 15 },
  dots: {
    position: 'absolute',
    right: 0,
    bottom: -8,
    left: 0,
    flexDirection: 'row-reverse',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  dot: { width: 8, height: 8, marginHorizontal: 6, borderRadius: 4 },
});

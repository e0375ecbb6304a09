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
  /** How far it is from one item to the next. */
  itemWidth: number;
};

const keyOf = (item: unknown, index: number) => String((item as { id?: unknown } | null)?.id ?? index);

/** Cards side by side, the first at the right, with a dot for each. */
export function Carousel<Item>({ data, renderItem, itemWidth }: Props<Item>) {
  const offset = useSharedValue(0);
  const items = data.map((item, index) => (
    <Fragment key={keyOf(item, index)}>{renderItem({ item, index })}</Fragment>
  ));
  if (data.length <= 1) return <View style={styles.single}>{items}</View>;
  return (
    <View style={styles.box}>
      <HorizontalScroll offset={offset} contentContainerStyle={styles.row}>
        {items}
      </HorizontalScroll>
      <View style={styles.dots}>
        {data.map((item, index) => (
          <Dot key={keyOf(item, index)} index={index} itemWidth={itemWidth} offset={offset} />
        ))}
      </View>
    </View>
  );
}

type DotProps = { index: number; itemWidth: number; offset: SharedValue<number> };

/** Lights up while its item is in place. */
function Dot({ index, itemWidth, offset }: DotProps) {
  const { tokens } = useTheme();
  const [pale, full] = [tokens.DEACTIVE.REGULAR, tokens.PRIMARY.REGULAR];
  const look = useAnimatedStyle(() => {
    const distance = Math.abs(offset.get() / itemWidth - index);
    return {
      backgroundColor: interpolateColor(distance, [0, 1], [full, pale]),
      opacity: interpolate(distance, [0, 1], [1, 0.6], Extrapolation.CLAMP),
      transform: [{ scale: interpolate(distance, [0, 1], [1.4, 1], Extrapolation.CLAMP) }],
    };
  });
  return <Animated.View style={[styles.dot, look]} />;
}

const styles = StyleSheet.create({
  single: { alignItems: 'center', marginHorizontal: PAGE.PADDING.HORIZONTAL, marginBottom: 20 },
  box: { paddingBottom: SCROLL_BAR_PADDING + (isTouchDevice ? 0 : 15) },
  row: { marginRight: 16, marginBottom: 10, paddingBottom: 15 },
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

import { useReducedMotion } from '@mirvela/core';
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import {
  ScrollView as PlainScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { HAIRLINE } from '../basics/hairline';
import { rowAt } from './rows';
import { useWheelScroll } from './useWheelScroll';

type Props<Item> = {
  list: Item[];
  /** Where it starts. A later change moves nothing: give the wheel another key for that. */
  selectedIndex?: number;
  itemHeight: number;
  wrapperHeight?: number;
  renderItem: (item: Item, index: number) => ReactNode;
  onValueChange?: (item: Item, index: number) => void;
  highlightColor?: string;
  highlightBorderWidth?: number;
  /** Its width is that of the band. */
  style?: StyleProp<ViewStyle>;
  /** What a screen reader says of the whole wheel. */
  accessibilityProps?: ViewProps;
};

/** Scrolls rows through a band and reports the one that stands there when she stops or goes on. */
export function ScrollView<Item>({
  list,
  selectedIndex = 0,
  itemHeight,
  wrapperHeight = 0,
  renderItem,
  onValueChange,
  highlightColor = '#333',
  highlightBorderWidth = HAIRLINE,
  style,
  accessibilityProps,
}: Props<Item>) {
  const scroller = useRef<PlainScrollView>(null);
  const first = Math.max(0, selectedIndex);
  const settled = useRef(first);
  /** On the way to the settled row by itself. */
  const isSent = useRef(first > 0);
  const animated = !useReducedMotion();
  const room = (wrapperHeight - itemHeight) / 2;

  const goOn = () => scroller.current?.scrollTo({ y: settled.current * itemHeight, animated });
  /** A focus that comes cuts its way short, and at that moment a browser takes no other one. */
  const goOnSoon = () => {
    setTimeout(() => isSent.current && goOn());
  };
  const turn = () => {
    isSent.current = false;
  };
  const choose = (index: number) => {
    const item = list[index];
    if (index === settled.current || item === undefined) return;
    settled.current = index;
    onValueChange?.(item, index);
  };
  const send = (index: number) => {
    // It counts at once: she may go on before the wheel is there.
    choose(Math.min(list.length - 1, Math.max(0, index)));
    isSent.current = true;
    goOn();
  };
  const start = useEffectEvent(goOn);
  useEffect(() => {
    const starting = setTimeout(() => start(), 0);
    return () => clearTimeout(starting);
  }, []);

  const scrolling = useWheelScroll({
    scroller,
    onStop(offset) {
      const index = rowAt(offset, itemHeight, list.length);
      // She has chosen nothing where it was cut short.
      if (isSent.current && index !== settled.current) return goOnSoon();
      isSent.current = false;
      choose(index);
    },
    onRoll(offset) {
      if (!isSent.current) choose(rowAt(offset, itemHeight, list.length));
    },
    onStep: (rows) => send(settled.current + rows),
    onPick: (offset) => send(rowAt(offset, itemHeight, list.length)),
  });

  return (
    <View style={[styles.wrapper, { height: wrapperHeight }]}>
      <View
        style={[
          styles.band,
          {
            top: room,
            height: itemHeight,
            width: StyleSheet.flatten(style)?.width ?? '100%',
            borderColor: highlightColor,
            borderTopWidth: highlightBorderWidth,
            borderBottomWidth: highlightBorderWidth,
          },
        ]}
      />
      <PlainScrollView
        {...accessibilityProps}
        {...scrolling}
        {...{ onTouchStart: turn, onWheel: turn, onFocus: goOnSoon }}
        ref={scroller}
        bounces={false}
        overScrollMode="never"
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        snapToInterval={itemHeight}
        style={[styles.scroller, { outlineColor: highlightColor }]}
      >
        <View style={{ height: room }} />
        {list.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
          <View key={index} style={[styles.row, { height: itemHeight }]}>
            {renderItem(item, index)}
          </View>
        ))}
        <View style={{ height: room }} />
      </PlainScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  wrapper: { overflow: 'hidden' },
  band: { position: 'absolute', alignSelf: 'center' },
  // Browsers bring the rows into line by these, phones by the interval.
  scroller: { scrollSnapType: 'y mandatory', outlineOffset: -2 } as object,
  // The hair of a margin makes half a row count as the next one.
  row: { justifyContent: 'center', scrollSnapAlign: 'center', scrollMarginTop: 1 / 16 } as object,
});

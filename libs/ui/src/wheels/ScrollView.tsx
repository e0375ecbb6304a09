import { useReducedMotion } from '@mirvela/core';
import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import {
  ScrollView as NativeScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { HAIRLINE } from '../basics/hairline';
import { useWheelPickerScroll } from './useWheelPickerScroll';
import { getItemIndexAtOffset } from './wheelItems';

type Props<Item> = {
  list: Item[];
  /** The selected row. The wheel scrolls to it only on mount. To make it scroll again, change its `key`. */
  selectedIndex?: number;
  itemHeight: number;
  wrapperHeight?: number;
  renderItem: (item: Item, index: number, isSelected: boolean) => ReactNode;
  onValueChange?: (item: Item, index: number) => void;
  highlightColor?: string;
  highlightBorderWidth?: number;
  /** Only `width` is used, for the band that marks the selected row. */
  style?: StyleProp<ViewStyle>;
  /** Role, label and value of the wheel for screen readers. */
  accessibilityProps?: ViewProps;
};

/**
 * The scrolling part of `WheelPicker`. Don't confuse it with React Native's `ScrollView`. It selects the row inside a
 * fixed band, usually when the wheel stops. If the user presses something else while the wheel still spins, the current
 * row is selected at once, so that a save button gets the right value.
 */
export function ScrollView<Item>({
  list: items,
  selectedIndex = 0,
  itemHeight,
  wrapperHeight: wheelHeight = 0,
  renderItem,
  onValueChange,
  highlightColor = '#333',
  highlightBorderWidth = HAIRLINE,
  style: bandStyle,
  accessibilityProps,
}: Props<Item>) {
  const scrollViewRef = useRef<NativeScrollView>(null);
  const initialIndex = Math.max(0, selectedIndex);
  const selectedIndexRef = useRef(initialIndex);
  /** True while code, and not the user, scrolls the wheel to the selected row. */
  const isAutoScrolling = useRef(initialIndex > 0);
  const isAnimated = !useReducedMotion();
  const verticalPadding = (wheelHeight - itemHeight) / 2;

  const scrollToSelectedRow = () =>
    scrollViewRef.current?.scrollTo({ y: selectedIndexRef.current * itemHeight, animated: isAnimated });
  /** Focusing the wheel stops a smooth scroll. Browsers ignore a new scroll during the focus event, so wait. */
  const resumeAutoScroll = () => {
    setTimeout(() => isAutoScrolling.current && scrollToSelectedRow());
  };
  const stopAutoScroll = () => {
    isAutoScrolling.current = false;
  };
  const selectRow = (index: number) => {
    const item = items[index];
    if (index === selectedIndexRef.current || item === undefined) return;
    selectedIndexRef.current = index;
    onValueChange?.(item, index);
  };
  const selectAndScrollTo = (index: number) => {
    // Select the row before the scroll ends, because the user may save in the meantime.
    selectRow(Math.min(items.length - 1, Math.max(0, index)));
    isAutoScrolling.current = true;
    scrollToSelectedRow();
  };
  const scrollToInitialRow = useEffectEvent(scrollToSelectedRow);
  useEffect(() => {
    const timer = setTimeout(() => scrollToInitialRow(), 0);
    return () => clearTimeout(timer);
  }, []);

  const scrollHandlers = useWheelPickerScroll({
    scrollViewRef,
    onStop(offset) {
      const index = getItemIndexAtOffset(offset, itemHeight, items.length);
      // The wheel was stopped before it reached the selected row. The user didn't choose the row where it stopped, so
      // continue to the selected row.
      if (isAutoScrolling.current && index !== selectedIndexRef.current) return resumeAutoScroll();
      isAutoScrolling.current = false;
      selectRow(index);
    },
    onSpin(offset) {
      if (!isAutoScrolling.current) selectRow(getItemIndexAtOffset(offset, itemHeight, items.length));
    },
    onMoveByRows: (rowCount) => selectAndScrollTo(selectedIndexRef.current + rowCount),
    onMouseSelect: (offset) => selectAndScrollTo(getItemIndexAtOffset(offset, itemHeight, items.length)),
  });

  return (
    <View style={[styles.wrapper, { height: wheelHeight }]}>
      <View
        style={[
          styles.selectionBand,
          {
            top: verticalPadding,
            height: itemHeight,
            width: StyleSheet.flatten(bandStyle)?.width ?? '100%',
            borderColor: highlightColor,
            borderTopWidth: highlightBorderWidth,
            borderBottomWidth: highlightBorderWidth,
          },
        ]}
      />
      <NativeScrollView
        {...accessibilityProps}
        {...scrollHandlers}
        {...{ onTouchStart: stopAutoScroll, onWheel: stopAutoScroll, onFocus: resumeAutoScroll }}
        ref={scrollViewRef}
        bounces={false}
        overScrollMode="never"
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        snapToInterval={itemHeight}
        style={[styles.scrollView, { outlineColor: highlightColor }]}
      >
        <View style={{ height: verticalPadding }} />
        {items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows never change their order
          <View key={index} style={[styles.row, { height: itemHeight }]}>
            {renderItem(item, index, index === selectedIndex)}
          </View>
        ))}
        <View style={{ height: verticalPadding }} />
      </NativeScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  wrapper: { overflow: 'hidden' },
  selectionBand: { position: 'absolute', alignSelf: 'center' },
  // Browsers snap to a row with these CSS properties. Phones use `snapToInterval`.
  scrollView: { scrollSnapType: 'y mandatory', outlineOffset: -2 } as object,
  // If the wheel stops exactly halfway between two rows, this tiny margin makes browsers snap to the next row, as
  // `getItemIndexAtOffset` does.
  row: { justifyContent: 'center', scrollSnapAlign: 'center', scrollMarginTop: 1 / 16 } as object,
});

/*
 * Keeps the position of a row as its distance from the right end, while the native scroll view
 * counts from the left. Layout and content size events record the two widths needed for the
 * conversion, then reapply the stored offset. Scroll events write the new distance to the same
 * shared value, which is the caller's `scrollOffset` or an internal one. The ref's methods go
 * through the same conversion.
 */
import { isTouchDevice, useReducedMotion } from '@mirvela/core';
import { Children, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedRef, useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import type { HorizontalScrollProps } from './horizontalScrollProps';

type ChildLayout = { x: number; width: number };

/** A row that scrolls horizontally and starts at its right end, because Persian is read from right to left. */
export function HorizontalScroll({
  ref,
  children,
  scrollOffset: externalOffset,
  showsIndicator = !isTouchDevice,
  style,
  contentContainerStyle,
  onLayout,
  ...props
}: HorizontalScrollProps) {
  const prefersReducedMotion = useReducedMotion();
  const scrollViewRef = useAnimatedRef<Animated.ScrollView>();
  const childLayouts = useRef<ChildLayout[]>([]);
  // A ref, because the callbacks need the latest widths but a change needs no render. 0 means not
  // measured yet.
  const widths = useRef({ viewportWidth: 0, contentWidth: 0 });
  const internalOffset = useSharedValue(0);
  const offset = externalOffset ?? internalOffset;
  const [isPositioned, setIsPositioned] = useState(false);

  // With a content width of 1000 and a viewport of 300, offset 0 scrolls to x = 700, the right
  // end, and offset 100 to x = 600.
  const scrollFromRight = (offsetFromRight: number, animated: boolean) => {
    const { contentWidth, viewportWidth } = widths.current;
    scrollViewRef.current?.scrollTo({
      x: contentWidth - viewportWidth - offsetFromRight,
      animated: animated && !prefersReducedMotion,
    });
  };
  // Native scroll offsets count from the left. Without this, the visible part would move when the content gets wider.
  const restoreOffset = () => {
    const { contentWidth, viewportWidth } = widths.current;
    // The two widths arrive in separate events, so the first one stops here and the row stays
    // hidden until both are known.
    if (!contentWidth || !viewportWidth) return;
    scrollFromRight(offset.get(), false);
    setIsPositioned(true);
  };

  useImperativeHandle(ref, () => ({
    scrollTo: (newOffset, animated = true) => scrollFromRight(newOffset, animated),
    scrollToChild(index, animated = true) {
      const layout = childLayouts.current[index];
      const { contentWidth, viewportWidth } = widths.current;
      // Centres the child. With widths of 1000 and 300, a child at x = 600 that is 100 wide gives
      // 1000 - 600 - 50 - 150 = 200, so x = 500 and both centres are at 650. The lower limit of 0
      // stops at the right end.
      if (layout)
        scrollFromRight(
          Math.max(0, contentWidth - layout.x - layout.width / 2 - viewportWidth / 2),
          animated,
        );
    },
  }));

  const onScroll = useAnimatedScrollHandler(({ contentOffset, contentSize, layoutMeasurement }) => {
    // Bouncing past the right end would give a negative distance, so it is stored as 0.
    offset.set(Math.max(0, contentSize.width - layoutMeasurement.width - contentOffset.x));
  });

  return (
    <Animated.ScrollView
      {...props}
      ref={scrollViewRef}
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={showsIndicator}
      scrollEventThrottle={1}
      onScroll={onScroll}
      onLayout={(event) => {
        widths.current.viewportWidth = event.nativeEvent.layout.width;
        restoreOffset();
        onLayout?.(event);
      }}
      onContentSizeChange={(width) => {
        widths.current.contentWidth = width;
        restoreOffset();
      }}
      style={[style, !isPositioned && styles.hidden]}
      contentContainerStyle={[styles.content, contentContainerStyle]}
    >
      {Children.map(Children.toArray(children), (child, index) => (
        <View
          onLayout={({ nativeEvent }) => {
            // `Children.toArray` drops null and boolean children, so `scrollToChild` counts only
            // the remaining ones.
            childLayouts.current[index] = nativeEvent.layout;
          }}
        >
          {child}
        </View>
      ))}
    </Animated.ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row-reverse', flexGrow: 1 },
  // Hides the left end of the row, which would otherwise flash before the first scroll to the right end.
  hidden: { opacity: 0 },
});

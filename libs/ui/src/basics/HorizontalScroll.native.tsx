import { isTouchDevice, useReducedMotion } from '@mirvela/core';
import { Children, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedRef, useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import type { HorizontalScrollProps } from './horizontalScrollProps';

type Place = { x: number; width: number };

/** A row that scrolls sideways and starts at its right end. */
export function HorizontalScroll({
  ref,
  children,
  offset: wanted,
  showsIndicator = !isTouchDevice,
  style,
  contentContainerStyle,
  onLayout,
  ...props
}: HorizontalScrollProps) {
  const still = useReducedMotion();
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const places = useRef<Place[]>([]);
  const size = useRef({ window: 0, content: 0 });
  const own = useSharedValue(0);
  const offset = wanted ?? own;
  const [placed, setPlaced] = useState(false);

  const scrollFromRight = (to: number, animated: boolean) => {
    const { content, window } = size.current;
    scroller.current?.scrollTo({ x: content - window - to, animated: animated && !still });
  };
  // The platform counts from the left: a wider content moves what the user sees.
  const keepPlace = () => {
    const { content, window } = size.current;
    if (!content || !window) return;
    scrollFromRight(offset.get(), false);
    setPlaced(true);
  };

  useImperativeHandle(ref, () => ({
    scrollTo: (to, animated = true) => scrollFromRight(to, animated),
    scrollToChild(index, animated = true) {
      const place = places.current[index];
      const { content, window } = size.current;
      if (place) scrollFromRight(Math.max(0, content - place.x - place.width / 2 - window / 2), animated);
    },
  }));

  const onScroll = useAnimatedScrollHandler(({ contentOffset, contentSize, layoutMeasurement }) => {
    offset.set(Math.max(0, contentSize.width - layoutMeasurement.width - contentOffset.x));
  });

  return (
    <Animated.ScrollView
      {...props}
      ref={scroller}
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={showsIndicator}
      scrollEventThrottle={1}
      onScroll={onScroll}
      onLayout={(event) => {
        size.current.window = event.nativeEvent.layout.width;
        keepPlace();
        onLayout?.(event);
      }}
      onContentSizeChange={(width) => {
        size.current.content = width;
        keepPlace();
      }}
      style={[style, !placed && styles.unplaced]}
      contentContainerStyle={[styles.content, contentContainerStyle]}
    >
      {Children.map(Children.toArray(children), (child, index) => (
        <View
          onLayout={({ nativeEvent }) => {
            places.current[index] = nativeEvent.layout;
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
  unplaced: { opacity: 0 },
});

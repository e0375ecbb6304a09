import { isTouchDevice, useReducedMotion } from '@mirvela/core';
import { type FocusEvent, useImperativeHandle, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet } from 'react-native';
import type { HorizontalScrollProps } from './horizontalScrollProps';
import { PAGE } from './page';

/** A browser leaves what the keyboard comes to at the edge when a little of it shows. */
const REVEALING: object = {
  onFocus({ target }: FocusEvent) {
    if (target.matches(':focus-visible')) target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  },
};

/** A row that scrolls sideways and starts at its right end. */
export function HorizontalScroll({
  ref,
  children,
  offset,
  showsIndicator = !isTouchDevice,
  style,
  contentContainerStyle,
  ...props
}: HorizontalScrollProps) {
  const scroller = useRef<ScrollView>(null);
  const still = useReducedMotion();

  useImperativeHandle(ref, () => {
    const element = () => scroller.current?.getScrollableNode() as HTMLElement;
    const behavior = (animated: boolean) => (animated && !still ? 'smooth' : 'instant');
    return {
      scrollTo: (to, animated = true) => element().scrollTo({ left: -to, behavior: behavior(animated) }),
      scrollToChild(index, animated = true) {
        const child = element().firstElementChild?.children[index];
        if (!child) return;
        const place = child.getBoundingClientRect();
        const window = element().getBoundingClientRect();
        const left = place.left + place.width / 2 - window.left - window.width / 2;
        element().scrollBy({ left, behavior: behavior(animated) });
      },
    };
  }, [still]);

  const updateOffset = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    offset?.set(Math.max(0, -nativeEvent.contentOffset.x));

  return (
    <ScrollView
      {...REVEALING}
      {...props}
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={showsIndicator}
      scrollEventThrottle={1}
      onScroll={offset && updateOffset}
      style={[styles.strip, style]}
      contentContainerStyle={[styles.content, contentContainerStyle]}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // The browser keeps a scroller of this direction at its right end by itself. What lies in it isn't turned.
  strip: { writingDirection: 'rtl', scrollPaddingInline: PAGE.PADDING.HORIZONTAL } as object,
  content: { writingDirection: 'ltr', flexDirection: 'row-reverse', flexGrow: 1 } as object,
});

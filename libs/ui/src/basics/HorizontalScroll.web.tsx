import { isTouchDevice, useReducedMotion } from '@mirvela/core';
import { type FocusEvent, useImperativeHandle, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet } from 'react-native';
import type { HorizontalScrollProps } from './horizontalScrollProps';
import { PAGE } from './page';

/**
 * Scrolls a child into view when it receives keyboard focus. Browsers don't do this if a small part of the child is
 * already visible.
 */
const scrollIntoViewOnFocus: object = {
  onFocus({ target }: FocusEvent) {
    if (target.matches(':focus-visible')) target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  },
};

/** A row that scrolls horizontally and starts at its right end, because Persian is read from right to left. */
export function HorizontalScroll({
  ref,
  children,
  scrollOffset,
  showsIndicator = !isTouchDevice,
  style,
  contentContainerStyle,
  ...props
}: HorizontalScrollProps) {
  const scrollViewRef = useRef<ScrollView>(null);
  const prefersReducedMotion = useReducedMotion();

  useImperativeHandle(ref, () => {
    const getElement = () => scrollViewRef.current?.getScrollableNode() as HTMLElement;
    const getBehavior = (animated: boolean) => (animated && !prefersReducedMotion ? 'smooth' : 'instant');
    return {
      scrollTo: (newOffset, animated = true) =>
        getElement().scrollTo({ left: -newOffset, behavior: getBehavior(animated) }),
      scrollToChild(index, animated = true) {
        const child = getElement().firstElementChild?.children[index];
        if (!child) return;
        const childRect = child.getBoundingClientRect();
        const viewportRect = getElement().getBoundingClientRect();
        const left = childRect.left + childRect.width / 2 - viewportRect.left - viewportRect.width / 2;
        getElement().scrollBy({ left, behavior: getBehavior(animated) });
      },
    };
  }, [prefersReducedMotion]);

  const updateOffset = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    scrollOffset?.set(Math.max(0, -nativeEvent.contentOffset.x));

  return (
    <ScrollView
      {...scrollIntoViewOnFocus}
      {...props}
      ref={scrollViewRef}
      horizontal
      showsHorizontalScrollIndicator={showsIndicator}
      scrollEventThrottle={1}
      onScroll={scrollOffset && updateOffset}
      style={[styles.scrollView, style]}
      contentContainerStyle={[styles.content, contentContainerStyle]}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // Browsers start a right-to-left scroll view at its right end. The content itself is left-to-right again, because the
  // app's components already order their items from right to left.
  scrollView: { writingDirection: 'rtl', scrollPaddingInline: PAGE.PADDING.HORIZONTAL } as object,
  content: { writingDirection: 'ltr', flexDirection: 'row-reverse', flexGrow: 1 } as object,
});

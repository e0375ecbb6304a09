import { useReducedMotion } from '@mirvela/core';
import { type ComponentType, isValidElement, useImperativeHandle, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/useTheme';
import type { ListProps } from './listProps';
import { Rows } from './Rows';

/** A virtualised list: only the rows near the screen are rendered. */
export function List<Item>({
  ref,
  useWindowScroll = false,
  ListHeaderComponent,
  ListFooterComponent,
  ListEmptyComponent,
  showsVerticalScrollIndicator = false,
  onScroll,
  scrollEventThrottle = 16,
  keyboardShouldPersistTaps,
  contentContainerStyle,
  style,
  testID,
  ...rowsProps
}: ListProps<Item>) {
  const { tokens } = useTheme();
  const scrollViewRef = useRef<ScrollView>(null);
  const prefersReducedMotion = useReducedMotion();
  const hasRows = Boolean(rowsProps.data?.length);
  // `Rows` sets the ref while the list has rows. An empty list can still have a long header to scroll.
  useImperativeHandle(hasRows ? undefined : ref, () => {
    const scrollTo = (top: number, animated = false) =>
      (scrollViewRef.current?.getScrollableNode() as HTMLElement | undefined)?.scroll({
        top,
        behavior: animated && !prefersReducedMotion ? 'smooth' : 'instant',
      });
    return {
      scrollToOffset: ({ offset, animated }) => scrollTo(offset, animated),
      scrollToEnd: ({ animated } = {}) => scrollTo(Number.MAX_SAFE_INTEGER, animated),
      scrollToIndex() {},
      scrollToKey() {},
    };
  }, [prefersReducedMotion]);
  const startsAtEnd = rowsProps.maintainVisibleContentPosition?.startRenderingFromBottom;
  const content = (
    <>
      {renderSlot(ListHeaderComponent)}
      {hasRows ? (
        <Rows {...rowsProps} data={rowsProps.data ?? []} listHandleRef={ref} />
      ) : (
        renderSlot(ListEmptyComponent)
      )}
      {renderSlot(ListFooterComponent)}
    </>
  );
  if (useWindowScroll)
    return (
      <View testID={testID} style={[styles.fullWidth, contentContainerStyle, style]}>
        {content}
      </View>
    );
  return (
    <ScrollView
      ref={scrollViewRef}
      // Some browsers let the keyboard scroll an area only if something in it can have the focus.
      tabIndex={0}
      testID={testID}
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      onScroll={onScroll}
      scrollEventThrottle={scrollEventThrottle}
      keyboardShouldPersistTaps={keyboardShouldPersistTaps}
      contentContainerStyle={[startsAtEnd && styles.alignedToBottom, contentContainerStyle]}
      style={[styles.fullWidth, { outlineColor: tokens.PRIMARY.REGULAR }, style]}
    >
      {content}
    </ScrollView>
  );
}

/** Header, footer and empty state can each be a component or an element. */
function renderSlot(componentOrElement: ListProps<unknown>['ListHeaderComponent']) {
  if (!componentOrElement || isValidElement(componentOrElement)) return componentOrElement;
  const Component = componentOrElement as ComponentType;
  return <Component />;
}

const styles = StyleSheet.create({
  fullWidth: { width: '100%', outlineOffset: -2 },
  // If a conversation is shorter than the screen, its messages are at the bottom.
  alignedToBottom: { flexGrow: 1, justifyContent: 'flex-end' },
});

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
  ...rows
}: ListProps<Item>) {
  const { tokens } = useTheme();
  const scroller = useRef<ScrollView>(null);
  const isStill = useReducedMotion();
  const hasRows = Boolean(rows.data?.length);
  // Without rows there may still be a long page above them.
  useImperativeHandle(hasRows ? undefined : ref, () => {
    const scrollTo = (top: number, animated = false) =>
      (scroller.current?.getScrollableNode() as HTMLElement | undefined)?.scroll({
        top,
        behavior: animated && !isStill ? 'smooth' : 'instant',
      });
    return {
      scrollToOffset: ({ offset, animated }) => scrollTo(offset, animated),
      scrollToEnd: ({ animated } = {}) => scrollTo(Number.MAX_SAFE_INTEGER, animated),
      scrollToIndex() {},
      scrollToKey() {},
    };
  }, [isStill]);
  const startsAtEnd = rows.maintainVisibleContentPosition?.startRenderingFromBottom;
  const content = (
    <>
      {part(ListHeaderComponent)}
      {hasRows ? <Rows {...rows} data={rows.data ?? []} handle={ref} /> : part(ListEmptyComponent)}
      {part(ListFooterComponent)}
    </>
  );
  if (useWindowScroll)
    return (
      <View testID={testID} style={[styles.wide, contentContainerStyle, style]}>
        {content}
      </View>
    );
  return (
    <ScrollView
      ref={scroller}
      // Not every browser lets the keyboard scroll rows that hold nothing to press.
      tabIndex={0}
      testID={testID}
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      onScroll={onScroll}
      scrollEventThrottle={scrollEventThrottle}
      keyboardShouldPersistTaps={keyboardShouldPersistTaps}
      contentContainerStyle={[startsAtEnd && styles.atEnd, contentContainerStyle]}
      style={[styles.wide, { outlineColor: tokens.PRIMARY.REGULAR }, style]}
    >
      {content}
    </ScrollView>
  );
}

/** Callers give a component or what is to be shown. */
function part(Part: ListProps<unknown>['ListHeaderComponent']) {
  if (!Part || isValidElement(Part)) return Part;
  const Component = Part as ComponentType;
  return <Component />;
}

const styles = StyleSheet.create({
  wide: { width: '100%', outlineOffset: -2 },
  // A conversation of few rows stands at the bottom.
  atEnd: { flexGrow: 1, justifyContent: 'flex-end' },
});

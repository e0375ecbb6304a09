import { useReducedMotion } from '@mirvela/core';
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { ListProps } from './listProps';
import { useRetryLoadingOnDrag } from './useRetryLoadingOnDrag';

/** A virtualised list: only the rows near the screen are rendered. */
export function List<Item>({ ref, useWindowScroll: _, style, ...props }: ListProps<Item>) {
  const { data, keyExtractor, maintainVisibleContentPosition } = props;
  const listRef = useRef<FlashListRef<Item>>(null);
  const prefersReducedMotion = useReducedMotion();
  const dragHandlers = useRetryLoadingOnDrag(props);

  useImperativeHandle(ref, () => {
    const applyReducedMotion = <Options extends { animated?: boolean }>(options: Options) => ({
      ...options,
      animated: Boolean(options.animated) && !prefersReducedMotion,
    });
    return {
      // Other programs also use the other functions of this handle.
      ...listRef.current,
      scrollToTop: (options: { animated?: boolean } = {}) =>
        listRef.current?.scrollToTop(applyReducedMotion(options)),
      scrollToItem: (options: Parameters<FlashListRef<Item>['scrollToItem']>[0]) =>
        listRef.current?.scrollToItem(applyReducedMotion(options)),
      scrollToOffset: (options) => listRef.current?.scrollToOffset(applyReducedMotion(options)),
      scrollToEnd: (options = {}) => listRef.current?.scrollToEnd(applyReducedMotion(options)),
      scrollToIndex: (options) => listRef.current?.scrollToIndex(applyReducedMotion(options)),
      scrollToKey({ key, ...options }) {
        const index = data?.findIndex((item, itemIndex) => keyExtractor?.(item, itemIndex) === key) ?? -1;
        if (index >= 0) listRef.current?.scrollToIndex({ ...applyReducedMotion(options), index });
      },
    };
  }, [data, keyExtractor, prefersReducedMotion]);

  return (
    <FlashList
      {...props}
      {...dragHandlers}
      maintainVisibleContentPosition={{
        animateAutoScrollToBottom: !prefersReducedMotion,
        ...maintainVisibleContentPosition,
      }}
      ref={listRef}
      style={[styles.list, style]}
    />
  );
}

const styles = StyleSheet.create({ list: { width: '100%' } });

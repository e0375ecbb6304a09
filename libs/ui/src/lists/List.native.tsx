import { useReducedMotion } from '@mirvela/core';
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { ListProps } from './listProps';
import { useRetryOnPull } from './useRetryOnPull';

/** A virtualised list: only the rows near the screen are rendered. */
export function List<Item>({ ref, useWindowScroll: _, style, ...props }: ListProps<Item>) {
  const { data, keyExtractor, maintainVisibleContentPosition } = props;
  const list = useRef<FlashListRef<Item>>(null);
  const isStill = useReducedMotion();
  const pulls = useRetryOnPull(props);

  useImperativeHandle(ref, () => {
    const moving = <Place extends { animated?: boolean }>(place: Place) => ({
      ...place,
      animated: Boolean(place.animated) && !isStill,
    });
    return {
      scrollToOffset: (place) => list.current?.scrollToOffset(moving(place)),
      scrollToEnd: (how = {}) => list.current?.scrollToEnd(moving(how)),
      scrollToIndex: (place) => list.current?.scrollToIndex(moving(place)),
      scrollToKey({ key, ...place }) {
        const index = data?.findIndex((item, at) => keyExtractor?.(item, at) === key) ?? -1;
        if (index >= 0) list.current?.scrollToIndex({ ...moving(place), index });
      },
    };
  }, [data, keyExtractor, isStill]);

  return (
    <FlashList
      {...props}
      {...pulls}
      maintainVisibleContentPosition={{
        animateAutoScrollToBottom: !isStill,
        ...maintainVisibleContentPosition,
      }}
      ref={list}
      style={[styles.list, style]}
    />
  );
}

const styles = StyleSheet.create({ list: { width: '100%' } });

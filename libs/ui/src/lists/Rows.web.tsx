import { useReducedMotion } from '@mirvela/core';
import {
  type CSSProperties,
  type FocusEvent,
  memo,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { View } from 'react-native';
import { Virtualizer, type VirtualizerHandle } from 'virtua';
import type { ListProps } from './listProps';
import { nextRows } from './nextRows';
import { ScrollController } from './ScrollController';

type Props<Item> = Omit<ListProps<Item>, 'ref' | 'data'> & {
  data: readonly Item[];
  handle: ListProps<Item>['ref'];
};

/** The rows of a list, in whatever scrolls around them. */
export function Rows<Item>({
  handle,
  data: all,
  renderItem,
  keyExtractor,
  onStartReached,
  onEndReached,
  maintainVisibleContentPosition,
  onViewableItemsChanged,
  viewabilityConfig,
}: Props<Item>) {
  const { startRenderingFromBottom = false, autoscrollToBottomThreshold = -1 } =
    maintainVisibleContentPosition ?? {};
  const list = useRef<VirtualizerHandle>(null);
  const body = useRef<View>(null);
  const [scrolling] = useState(() => new ScrollController<Item>(startRenderingFromBottom));
  const [startMargin, setStartMargin] = useState(0);
  const [focused, setFocused] = useState<string>();
  const prefersReducedMotion = useReducedMotion();

  const keyIn = (rows: readonly Item[], index: number) =>
    keyExtractor?.(rows[index] as Item, index) ?? String(index);
  const [drawn, setDrawn] = useState({ all, rows: all, isAbove: false });
  const renderNextRows = () => {
    const next = nextRows(drawn.rows, all, keyIn);
    setDrawn({
      all,
      ...(next.isAbove && scrolling.isSmoothScrolling ? { rows: drawn.rows, isAbove: false } : next),
    });
  };
  if (drawn.all !== all) renderNextRows();
  const { rows: data, isAbove } = drawn;
  const keyAt = (index: number) => keyIn(data, index);
  const focusedIndex = focused === undefined ? -1 : data.findIndex((_, index) => keyAt(index) === focused);

  useLayoutEffect(
    () =>
      scrolling.attach(
        body.current as unknown as HTMLElement,
        list.current as VirtualizerHandle,
        setStartMargin,
      ),
    [scrolling],
  );
  useLayoutEffect(() => {
    scrolling.update({
      data,
      hasMoreRows: data !== all,
      renderNextRows,
      keyAt,
      onStartReached,
      onEndReached,
      onViewableItemsChanged,
      viewabilityConfig,
      autoscrollThreshold: autoscrollToBottomThreshold,
      prefersReducedMotion,
    });
  });
  useImperativeHandle(
    handle,
    () => ({
      scrollToIndex: (place) => scrolling.scrollToIndex(place),
      scrollToKey: (place) => scrolling.scrollToKey(place),
      scrollToEnd: (how) => scrolling.scrollToEnd(how),
      scrollToOffset: (place) => scrolling.scrollToOffset(place),
    }),
    [scrolling],
  );

  const focus = {
    onFocus: ({ target }: FocusEvent<Element>) => {
      const place = target.closest('[aria-posinset]')?.getAttribute('aria-posinset');
      if (place) setFocused(keyAt(Number(place) - 1));
    },
    onBlur: () => setFocused(undefined),
  } as object;

  return (
    <View ref={body} role="list" {...focus}>
      <Virtualizer
        ref={list}
        as={Container}
        data={data}
        scrollRef={scrolling.scroller}
        startMargin={startMargin}
        shift={isAbove}
        // The keyboard scrolls from what has the focus, and she may be typing there.
        keepMounted={focusedIndex < 0 ? undefined : [focusedIndex]}
        bufferSize={startRenderingFromBottom ? CONVERSATION_OVERSCAN : undefined}
        onScroll={() => scrolling.handleScroll()}
        onScrollEnd={() => scrolling.handleScrollEnd()}
      >
        {(item, index) => (
          <Row
            key={keyAt(index)}
            item={item}
            index={index}
            count={data.length}
            renderItem={renderItem as ListProps<unknown>['renderItem']}
          />
        )}
      </Virtualizer>
    </View>
  );
}

/**
 * Pixels beyond the screen in which rows stay mounted (overscan). Keyboard and footer change its height at one go, and a
 * row that unmounts for a moment loses its state.
 */
const CONVERSATION_OVERSCAN = 600;

type ContainerProps = { ref?: Ref<HTMLDivElement>; style: CSSProperties; children: ReactNode };

/** Takes presses also while the list moves: a tap right after it has come to rest would be lost. */
const Container = ({ ref, style, children }: ContainerProps) => (
  <div ref={ref} style={{ ...style, pointerEvents: undefined }}>
    {children}
  </div>
);

type RowProps = Pick<ListProps<unknown>, 'renderItem'> & { item: unknown; index: number; count: number };

/** Re-renders only when its own item changes, not for each row that comes or goes. */
const Row = memo(function Row({ item, index, count, renderItem }: RowProps) {
  const place = { 'aria-setsize': count, 'aria-posinset': index + 1 };
  return (
    <View {...place} role="listitem">
      {renderItem?.({ item, index, target: 'Cell' })}
    </View>
  );
});

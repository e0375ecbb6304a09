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
import { getRowsToRender } from './getRowsToRender';
import type { ListProps } from './listProps';
import { ScrollController } from './ScrollController';

type Props<Item> = Omit<ListProps<Item>, 'ref' | 'data'> & {
  data: readonly Item[];
  listHandleRef: ListProps<Item>['ref'];
};

/** The virtualised rows of a list. They scroll with the nearest scroll container around them. */
export function Rows<Item>({
  listHandleRef,
  data: allRows,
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
  const virtualizerRef = useRef<VirtualizerHandle>(null);
  const listRef = useRef<View>(null);
  const [scrollController] = useState(() => new ScrollController<Item>(startRenderingFromBottom));
  const [heightAboveList, setHeightAboveList] = useState(0);
  const [focusedKey, setFocusedKey] = useState<string>();
  const prefersReducedMotion = useReducedMotion();

  const getRowKey = (rows: readonly Item[], index: number) =>
    keyExtractor?.(rows[index] as Item, index) ?? String(index);
  /** `rows` are rendered now. They can be fewer than `allRows`: see `getRowsToRender`. */
  const [rendered, setRendered] = useState({ allRows, rows: allRows, haveTopRowsChanged: false });
  const renderNextRows = () => {
    const nextRows = getRowsToRender(rendered.rows, allRows, getRowKey);
    setRendered({
      allRows,
      ...(nextRows.haveTopRowsChanged && scrollController.isSmoothScrolling
        ? { rows: rendered.rows, haveTopRowsChanged: false }
        : nextRows),
    });
  };
  if (rendered.allRows !== allRows) renderNextRows();
  const { rows: data, haveTopRowsChanged } = rendered;
  const getKey = (index: number) => getRowKey(data, index);
  const focusedIndex =
    focusedKey === undefined ? -1 : data.findIndex((_, index) => getKey(index) === focusedKey);

  useLayoutEffect(
    () =>
      scrollController.attach(
        listRef.current as unknown as HTMLElement,
        virtualizerRef.current as VirtualizerHandle,
        setHeightAboveList,
      ),
    [scrollController],
  );
  useLayoutEffect(() => {
    scrollController.handleRender({
      data,
      hasUnrenderedRows: data !== allRows,
      renderNextRows,
      getKey,
      onStartReached,
      onEndReached,
      onViewableItemsChanged,
      viewabilityConfig,
      autoscrollThreshold: autoscrollToBottomThreshold,
      prefersReducedMotion,
    });
  });
  useImperativeHandle(
    listHandleRef,
    () => ({
      scrollToIndex: (options) => scrollController.scrollToIndex(options),
      scrollToKey: (options) => scrollController.scrollToKey(options),
      scrollToEnd: (options) => scrollController.scrollToEnd(options),
      scrollToOffset: (options) => scrollController.scrollToOffset(options),
    }),
    [scrollController],
  );

  const focusHandlers = {
    onFocus: ({ target }: FocusEvent<Element>) => {
      const rowNumber = target.closest('[aria-posinset]')?.getAttribute('aria-posinset');
      if (rowNumber) setFocusedKey(getKey(Number(rowNumber) - 1));
    },
    onBlur: () => setFocusedKey(undefined),
  } as object;

  return (
    <View ref={listRef} role="list" {...focusHandlers}>
      <Virtualizer
        ref={virtualizerRef}
        as={VirtualizerContainer}
        data={data}
        scrollRef={scrollController.scrollContainerRef}
        startMargin={heightAboveList}
        shift={haveTopRowsChanged}
        // If the focused row unmounted, the user would lose what they type there, and keys would no longer scroll.
        keepMounted={focusedIndex < 0 ? undefined : [focusedIndex]}
        bufferSize={startRenderingFromBottom ? CONVERSATION_OVERSCAN_PX : undefined}
        onScroll={() => scrollController.handleScroll()}
        onScrollEnd={() => scrollController.handleScrollEnd()}
      >
        {(item, index) => (
          <Row
            key={getKey(index)}
            item={item}
            index={index}
            rowCount={data.length}
            renderItem={renderItem as ListProps<unknown>['renderItem']}
          />
        )}
      </Virtualizer>
    </View>
  );
}

/**
 * Rows stay mounted up to this many pixels outside the screen (overscan). When the keyboard opens or closes, the list
 * changes its height suddenly. Without overscan, rows would unmount for a moment and lose their state.
 */
const CONVERSATION_OVERSCAN_PX = 600;

type VirtualizerContainerProps = { ref?: Ref<HTMLDivElement>; style: CSSProperties; children: ReactNode };

/** virtua disables `pointerEvents` while the list scrolls. Without this, a tap right after a scroll would be lost. */
const VirtualizerContainer = ({ ref, style, children }: VirtualizerContainerProps) => (
  <div ref={ref} style={{ ...style, pointerEvents: undefined }}>
    {children}
  </div>
);

type RowProps = Pick<ListProps<unknown>, 'renderItem'> & { item: unknown; index: number; rowCount: number };

/** Without `memo`, all rows would re-render whenever one of them mounts or unmounts. */
const Row = memo(function Row({ item, index, rowCount, renderItem }: RowProps) {
  const positionProps = { 'aria-setsize': rowCount, 'aria-posinset': index + 1 };
  return (
    <View {...positionProps} role="listitem">
      {renderItem?.({ item, index, target: 'Cell' })}
    </View>
  );
});

import {
  type ComponentType,
  isValidElement,
  memo,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Cut } from './cut';
import type { ListProps } from './listProps';
import { type Content, RowWindow } from './RowWindow';

const FIRST_ROWS = 10;

/** A long list that draws only what is near the screen. */
export function List<Item>({
  ref,
  data,
  renderItem,
  keyExtractor,
  estimatedItemSize,
  initialItemCount = FIRST_ROWS,
  useWindowScroll = false,
  onEndReached,
  onViewableItemsChanged,
  viewabilityConfig,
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
}: ListProps<Item>) {
  const scrollView = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated = false }) => scrollView.current?.scrollTo({ y: offset, animated }),
    scrollToEnd: ({ animated = false } = {}) => scrollView.current?.scrollToEnd({ animated }),
  }));
  const content = (
    <>
      {part(ListHeaderComponent)}
      {data?.length ? (
        <Rows
          data={data}
          renderItem={renderItem}
          keyExtractor={keyExtractor}
          estimatedItemSize={estimatedItemSize}
          initialItemCount={initialItemCount}
          onEndReached={onEndReached}
          onViewableItemsChanged={onViewableItemsChanged}
          viewabilityConfig={viewabilityConfig}
        />
      ) : (
        part(ListEmptyComponent)
      )}
      {part(ListFooterComponent)}
    </>
  );
  if (useWindowScroll)
    return (
      <View testID={testID} style={[contentContainerStyle, style]}>
        {content}
      </View>
    );
  return (
    <ScrollView
      ref={scrollView}
      testID={testID}
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      onScroll={onScroll}
      scrollEventThrottle={scrollEventThrottle}
      keyboardShouldPersistTaps={keyboardShouldPersistTaps}
      contentContainerStyle={contentContainerStyle}
      style={style}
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

type RowsProps<Item> = Omit<Content<Item>, 'keys'> &
  Pick<ListProps<Item>, 'renderItem' | 'keyExtractor'> & { initialItemCount: number };

function Rows<Item>({ renderItem, keyExtractor, initialItemCount, ...content }: RowsProps<Item>) {
  const { data, estimatedItemSize, onEndReached, onViewableItemsChanged, viewabilityConfig } = content;
  const keys = useMemo(
    () => data.map((item, index) => keyExtractor?.(item, index) ?? String(index)),
    [data, keyExtractor],
  );
  const [{ from, to, before, after }, draw] = useState<Cut>({
    from: 0,
    to: initialItemCount,
    before: 0,
    after: 0,
  });
  const [rows] = useState(() => new RowWindow<Item>(draw));
  const body = useRef<View>(null);

  useLayoutEffect(() => rows.attach(body.current as unknown as HTMLElement), [rows]);
  useLayoutEffect(() => {
    rows.update({ data, keys, estimatedItemSize, onEndReached, onViewableItemsChanged, viewabilityConfig });
  }, [rows, data, keys, estimatedItemSize, onEndReached, onViewableItemsChanged, viewabilityConfig]);

  return (
    <View ref={body} role="list">
      <View style={[styles.room, { height: before }]} />
      {data.slice(from, to).map((item, place) => {
        const index = from + place;
        const key = keys[index] as string;
        return (
          <Row
            key={key}
            name={key}
            rows={rows as RowWindow<unknown>}
            item={item}
            index={index}
            count={data.length}
            renderItem={renderItem as ListProps<unknown>['renderItem']}
          />
        );
      })}
      <View style={[styles.room, { height: after }]} />
    </View>
  );
}

type RowProps = Pick<ListProps<unknown>, 'renderItem'> & {
  name: string;
  rows: RowWindow<unknown>;
  item: unknown;
  index: number;
  count: number;
};

/** Drawn again only when its own item changes, not for each row that comes or goes. */
const Row = memo(function Row({ name, rows, item, index, count, renderItem }: RowProps) {
  const place = { 'aria-setsize': count, 'aria-posinset': index + 1 };
  return (
    <View
      {...place}
      role="listitem"
      ref={(row) => {
        if (row) rows.watch(row as unknown as Element, name);
      }}
    >
      {renderItem?.({ item, index, target: 'Cell' })}
    </View>
  );
});

const styles = StyleSheet.create({
  // The browser keeps in place what she sees while rows above turn out higher. That is never an empty room.
  room: { overflowAnchor: 'none' } as object,
});

import type { PagedQueryResult } from '@mirvela/data/src/query/usePagedQuery';
import { useIsScreenFocused } from '@mirvela/navigation';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyState } from '../basics/EmptyState';
import { ListFooter } from '../basics/ListFooter';
import { PAGE } from '../basics/page';
import { ErrorState } from '../page/ErrorState';
import { List } from './List';
import type { ListProps } from './listProps';

type Paged<Item> = PagedQueryResult<Item, unknown>;

type Props<Item> = Omit<ListProps<Item>, 'data' | 'onEndReached' | 'ListEmptyComponent'> & {
  /** Without one the list is empty. */
  query: Paged<Item> | false | undefined;
  /** Says that there are no items: a text, or what is to stand in its place. */
  empty?: string | ReactElement;
  /** Shows in place of the usual error when the first page can't be had. */
  errorElement?: ReactElement;
  /** Sets the items apart by so much, with the page's padding beside them. */
  gap?: number;
};

const NO_QUERY: Partial<Paged<never>> = {};

/** Asks for the next page, unless there is none, it is on its way or another screen covers this one. */
export function useFetchNextPage(query: Paged<unknown> | false | undefined) {
  const { hasNextPage, isFetchingNextPage, isPlaceholderData, fetchNextPage } = query || NO_QUERY;
  const isInFront = useIsScreenFocused();
  return () => {
    if (hasNextPage && !isFetchingNextPage && !isPlaceholderData && isInFront()) fetchNextPage?.();
  };
}

/** A list that loads page by page as she scrolls, and says so while it has no items. */
export function PagedList<Item>({
  query,
  empty,
  errorElement,
  gap,
  renderItem,
  contentContainerStyle = styles.padding,
  ...list
}: Props<Item>) {
  const { data, isInitialLoading, isLoadingError, isFetchingNextPage, error, refetch } =
    query || (NO_QUERY as Partial<Paged<Item>>);
  const onEndReached = useFetchNextPage(query);

  let instead = typeof empty === 'string' ? <EmptyState text={empty} /> : empty;
  if (isInitialLoading) instead = <ListFooter isLoading />;
  if (isLoadingError)
    instead = errorElement ?? <ErrorState msg={error?.message} action={{ handler: () => refetch?.() }} />;

  const row = { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: gap };
  return (
    <List<Item>
      keyExtractor={keyOf}
      ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
      {...list}
      data={data}
      renderItem={gap === undefined ? renderItem : (item) => <View style={row}>{renderItem?.(item)}</View>}
      ListEmptyComponent={instead && <View style={styles.middle}>{instead}</View>}
      onEndReached={onEndReached}
      contentContainerStyle={[styles.content, contentContainerStyle]}
    />
  );
}

const keyOf = (item: unknown, index: number) => String((item as { id?: unknown }).id ?? index);

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  padding: { paddingVertical: PAGE.PADDING.VERTICAL },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});

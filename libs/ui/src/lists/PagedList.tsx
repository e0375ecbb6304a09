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
import { SlowLoadingIndicator } from './SlowLoadingIndicator';

type PagedQuery<Item> = PagedQueryResult<Item, unknown>;

type Props<Item> = Omit<ListProps<Item>, 'data' | 'onEndReached' | 'ListEmptyComponent'> & {
  /**
   * Pass `false` or `undefined` if there is nothing to load yet, for example before the user has searched. The list is
   * then empty.
   */
  query: PagedQuery<Item> | false | undefined;
  /** Shown if the query returns no items. */
  emptyState?: string | ReactElement;
  /** Replaces the default error message if the first page can't be loaded. */
  errorElement?: ReactElement;
  /** Pixels between two items. If it is set, the items also get the horizontal padding of the page. */
  gap?: number;
  /** Set this to false if another element shows that the items for a new search or sort order are loading. */
  hasLoadingIndicator?: boolean;
};

const NO_QUERY: Partial<PagedQuery<never>> = {};

/**
 * Returns a function that loads the next page. It does nothing if a page is already loading, if there are no more
 * pages, or if another screen covers this one.
 */
export function useFetchNextPage(query: PagedQuery<unknown> | false | undefined) {
  const { hasNextPage, isFetchingNextPage, isPlaceholderData, fetchNextPage } = query || NO_QUERY;
  const isScreenFocused = useIsScreenFocused();
  return () => {
    if (hasNextPage && !isFetchingNextPage && !isPlaceholderData && isScreenFocused()) fetchNextPage?.();
  };
}

/** Loads more items when the user scrolls near the end. Without items it shows a spinner, an error or `emptyState`. */
export function PagedList<Item>({
  query,
  emptyState,
  errorElement,
  gap,
  hasLoadingIndicator = true,
  renderItem,
  contentContainerStyle = styles.padding,
  ...listProps
}: Props<Item>) {
  const {
    data,
    isInitialLoading,
    isLoadingError,
    isFetchingNextPage,
    isPlaceholderData: isOutdated = false,
    error,
    refetch,
  } = query || (NO_QUERY as Partial<PagedQuery<Item>>);
  const onEndReached = useFetchNextPage(query);

  let emptyElement = typeof emptyState === 'string' ? <EmptyState text={emptyState} /> : emptyState;
  if (isInitialLoading || isOutdated) emptyElement = <ListFooter isLoading />;
  if (isLoadingError)
    emptyElement = errorElement ?? (
      <ErrorState msg={error?.message} action={{ handler: () => refetch?.() }} />
    );

  const rowStyle = { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: gap };
  return (
    <>
      <List<Item>
        keyExtractor={getItemKey}
        ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
        {...listProps}
        data={data}
        renderItem={
          gap === undefined ? renderItem : (item) => <View style={rowStyle}>{renderItem?.(item)}</View>
        }
        ListEmptyComponent={emptyElement && <View style={styles.centered}>{emptyElement}</View>}
        onEndReached={onEndReached}
        contentContainerStyle={[styles.content, contentContainerStyle]}
      />
      {hasLoadingIndicator && isOutdated && Boolean(data?.length) && <SlowLoadingIndicator />}
    </>
  );
}

const getItemKey = (item: unknown, index: number) => String((item as { id?: unknown }).id ?? index);

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  padding: { paddingVertical: PAGE.PADDING.VERTICAL },
  centered: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});

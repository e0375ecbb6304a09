/*
 * Shows the products found for the search text and category in the route's parameters, and reports
 * what the user sees and selects. The field in the header only displays the text: pressing it
 * opens a modal in which the next search is typed. The ID that arrives with the results ties both
 * the seen items and the clicks to that search.
 */
import {
  type FoundProduct,
  useProductSearchClickMutation,
  useProductSearchQuery,
} from '@mirvela/data/src/shop/search';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useIsScreenFocused, useLogScreenVisit, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents, type SeenEntry, useSeenItems } from '@mirvela/telemetry';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { CancelMode, SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useHasOpeningTransitionEnded } from '../../common/useHasOpeningTransitionEnded';
import type { ProductCardData } from '../product/model';
import { ProductCard } from '../product/ProductCard';
import { ProductCardVertical } from '../product/ProductCardVertical';
import { ProductSearchModal } from './ProductSearchModal';
import { ResultsHeading } from './ResultsHeading';

/**
 * Besides the card's data, a result carries its `searchPosition`, which both reports below send.
 */
type SearchResult = FoundProduct<ProductCardData>;

/** Logs which results the user has seen. `queryId` connects them with the search that found them. */
function useLogSeenResults(query: string, queryId?: string) {
  // Memoized, so the callback changes only with the search, and items are logged with the text and
  // ID they were found by. `searchPosition` comes from the result itself and `index` from the
  // entry. Both are sent as strings.
  const onSeen = useCallback(
    (entries: SeenEntry<SearchResult>[]) =>
      Analytics.logEvent(AnalyticsEvents.ECommerceResultPLPScrollItemVisit, {
        query,
        queryId,
        seenItems: entries.map(({ item: { id, searchPosition }, index }) => ({
          id,
          searchPosition: String(searchPosition),
          index: String(index),
        })),
      }),
    [query, queryId],
  );
  // The result is a set of props that has to be spread onto the list, since that is how the list
  // reports its visible items.
  return useSeenItems<SearchResult>({ onSeen });
}

/** Shows the results of a product search. A press on the search field in the header starts a new search. */
export function ProductSearch() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  // Both parameters may be missing. With an empty text, the list shows neither the heading nor the
  // message about missing results.
  const { query = '', facetFilter: categoryFilter = '' } = useParams('ProductSearch');
  const searchInputRef = useRef<SearchInputHandle>(null);
  // The field takes its text through the ref and not through a prop, so a new `query` has to be
  // pushed into it. A layout effect does this before the screen is painted, so the old text does
  // not flash up.
  useLayoutEffect(() => searchInputRef.current?.setValue(query), [query]);
  const [isSearchModalVisible, setSearchModalVisible] = useState(false);

  // The last argument holds back loading until the opening transition is over, which keeps the
  // animation smooth.
  const resultsQuery = useProductSearchQuery<ProductCardData>(
    query,
    categoryFilter,
    useHasOpeningTransitionEnded(),
  );
  // Undefined until a page of results has brought it.
  const queryId = resultsQuery.pagingInfo?.queryId;
  const { mutate: reportClick } = useProductSearchClickMutation();
  // A function and not a value: it is asked at the moment of the press, when the last render may
  // be out of date.
  const isScreenFocused = useIsScreenFocused();
  const viewTrackingProps = useLogSeenResults(query, queryId);
  useLogScreenVisit(AnalyticsEvents.ECommerceResultPLPVisit, { query });

  function reportSelection({ id, searchPosition }: SearchResult) {
    // After the first tap, the product's page is open. Ignore the second tap of a double tap.
    if (!isScreenFocused()) return;
    // A click can be credited to a search only by its ID, so without one this report is skipped.
    // The analytics event below is still logged.
    if (queryId) reportClick({ queryId, productId: id, searchPosition });
    Analytics.logEvent(AnalyticsEvents.ECommerceSelectProductSearchResult, { id });
  }

  // The list's key joins text and category, so a change of either one remounts it. The heading
  // takes its category ID from the first result and gets undefined while there are none. The modal
  // stays mounted while hidden, which allows it to preload its suggestions.
  return (
    <Page
      {...getPageState(resultsQuery)}
      hasHorizontalPadding={false}
      centered={false}
      header={
        <>
          <Header>
            <SearchInput
              ref={searchInputRef}
              size="small"
              placeholder={t('PLACEHOLDER')}
              cancelMode={CancelMode.Never}
              showClearIcon={false}
              containerStyle={styles.searchInput}
              onPressContainer={() => setSearchModalVisible(true)}
            />
          </Header>
          <ProductSearchModal
            visible={isSearchModalVisible}
            initialQuery={query}
            onDismiss={() => setSearchModalVisible(false)}
          />
        </>
      }
    >
      <PagedList
        // The new key remounts the list, so that new results start at the top.
        key={`${query} ${categoryFilter}`}
        {...viewTrackingProps}
        query={resultsQuery}
        emptyState={query && t('NO_ITEM_FOUND')}
        renderItem={({ item }) => (
          <ProductCard
            {...item}
            variant="vertical"
            Layout={ProductCardVertical}
            onPress={() => reportSelection(item)}
          />
        )}
        ListHeaderComponent={
          query ? (
            <ResultsHeading facetFilter={categoryFilter} categoryId={resultsQuery.data[0]?.category?.id} />
          ) : null
        }
        contentContainerStyle={styles.content}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  searchInput: { flex: 1 },
  content: { paddingBottom: PAGE.PADDING.VERTICAL },
});

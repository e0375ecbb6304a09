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
import { useHasTransitionEnded } from '../../common/useHasTransitionEnded';
import type { ProductCardData } from '../product/model';
import { ProductCard } from '../product/ProductCard';
import { ProductCardVertical } from '../product/ProductCardVertical';
import { ProductSearchModal } from './ProductSearchModal';
import { ResultsHeading } from './ResultsHeading';

type Result = FoundProduct<ProductCardData>;

/** Reports what she has really seen of the results, with the search that found it. */
function useSeenResults(query: string, queryId?: string) {
  const onSeen = useCallback(
    (entries: SeenEntry<Result>[]) =>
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
  return useSeenItems<Result>({ onSeen });
}

/** What the shop has found. Another search begins in the header, and comes back to this screen. */
export function ProductSearch() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  const { query = '', facetFilter = '' } = useParams('ProductSearch');
  const field = useRef<SearchInputHandle>(null);
  useLayoutEffect(() => field.current?.setValue(query), [query]);
  const [isSearching, setSearching] = useState(false);

  const results = useProductSearchQuery<ProductCardData>(query, facetFilter, useHasTransitionEnded());
  const queryId = results.pagingInfo?.queryId;
  const { mutate: reportClick } = useProductSearchClickMutation();
  const isInFront = useIsScreenFocused();
  const seen = useSeenResults(query, queryId);
  useLogScreenVisit(AnalyticsEvents.ECommerceResultPLPVisit, { query });

  function report({ id, searchPosition }: Result) {
    // A second tap of the same press.
    if (!isInFront()) return;
    if (queryId) reportClick({ queryId, productId: id, searchPosition });
    Analytics.logEvent(AnalyticsEvents.ECommerceSelectProductSearchResult, { id });
  }

  return (
    <Page
      {...getPageState(results)}
      hasHorizontalPadding={false}
      centered={false}
      header={
        <>
          <Header>
            <SearchInput
              ref={field}
              size="small"
              placeholder={t('PLACEHOLDER')}
              cancelMode={CancelMode.Never}
              showClearIcon={false}
              containerStyle={styles.field}
              onPressContainer={() => setSearching(true)}
            />
          </Header>
          <ProductSearchModal
            visible={isSearching}
            initialQuery={query}
            onDismiss={() => setSearching(false)}
          />
        </>
      }
    >
      <PagedList
        // Other results begin at their top.
        key={`${query} ${facetFilter}`}
        {...seen}
        query={results}
        emptyState={query && t('NO_ITEM_FOUND')}
        renderItem={({ item }) => (
          <ProductCard
            {...item}
            variant="vertical"
            Layout={ProductCardVertical}
            onPress={() => report(item)}
          />
        )}
        ListHeaderComponent={
          query ? (
            <ResultsHeading facetFilter={facetFilter} categoryId={results.data[0]?.category?.id} />
          ) : null
        }
        contentContainerStyle={styles.content}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  content: { paddingBottom: PAGE.PADDING.VERTICAL },
});

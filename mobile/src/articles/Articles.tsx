/*
 * Shows the list of articles with a search field and filter chips. The search term and the
 * selected chips go into the article query, and its paging info brings the available filters,
 * which feed the chips again; state closes this circle. After the first success the skeleton
 * doesn't return while the screen is mounted. One ref passes the scroll offset to the header
 * shadow, and another moves the list to the top after a search or a press on the active tab.
 */
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useArticles } from '@mirvela/data/src/articles/articles';
import type { ArticleFilters } from '@mirvela/data/src/articles/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useActiveTabPress } from '@mirvela/navigation';
import { PAGE } from '@mirvela/ui/src/basics/page';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { KeyboardSpacer } from '@mirvela/ui/src/page/KeyboardSpacer';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ArticleItem } from './list/ArticleItem';
import { ArticleSkeleton } from './list/ArticleSkeleton';
import { ArticlesBanner } from './list/ArticlesBanner';
import { HeaderShadow, type HeaderShadowHandle } from './list/HeaderShadow';
import { SearchHeader } from './list/SearchHeader';
import { useFilterChips } from './list/useFilterChips';

export function Articles() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ARTICLES' });
  const { featureStates } = useFeatureFlag();
  const isFlagOn = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const areArticlesEnabled = !isFlagOn(FeatureFlagType.HideArticles);

  const [searchTerm, setSearchTerm] = useState('');
  // Keep the filters of the last successful response, so that the chips stay visible after an error.
  const [availableFilters, setAvailableFilters] = useState<ArticleFilters>();
  // Changes from false to true once and then stays. Using `isSuccess` directly would bring the
  // skeleton back whenever a later search isn't successful yet.
  const [hasLoadedArticles, setHasLoadedArticles] = useState(false);
  // Has to come before the query, which needs `filterParams`. The chips therefore work with the
  // filters saved in state, not directly with the response read below.
  const { chips, selectedChips, setSelectedChips, filterParams } = useFilterChips(
    areArticlesEnabled,
    hasLoadedArticles,
    availableFilters,
  );
  const articlesQuery = useArticles(areArticlesEnabled, searchTerm, filterParams, true);
  const { pagingInfo, isSuccess, isPlaceholderData } = articlesQuery;
  // Setting state while rendering makes React render this component again at once. The comparison
  // ends the loop, because afterwards both sides are the same object; `filters` must therefore
  // keep its identity between renders. Without `pagingInfo`, the old filters stay.
  if (pagingInfo && pagingInfo.filters !== availableFilters) setAvailableFilters(pagingInfo.filters);
  if (isSuccess && !hasLoadedArticles) setHasLoadedArticles(true);
  const pageState = getPageState(articlesQuery);

  const listRef = useRef<ListHandle>(null);
  // A ref instead of state, so that scroll events reach the shadow without rendering the whole
  // screen again.
  const shadowRef = useRef<HeaderShadowHandle>(null);
  // When placeholder data bridges a change from search A to B, the key goes from A to false to B,
  // and the effect scrolls only at B. A string is compared by value, so a new `filterParams`
  // object with equal content doesn't cause a scroll.
  const loadedSearchKey = !isPlaceholderData && JSON.stringify([searchTerm, filterParams]);
  // Scroll to the top when the results of another search have loaded. Until then, the old results stay in place.
  useEffect(() => {
    if (loadedSearchKey) listRef.current?.scrollToOffset({ offset: 0 });
  }, [loadedSearchKey]);
  // Until the list is mounted, the ref is null and a press does nothing.
  useActiveTabPress(() => listRef.current?.scrollToOffset({ offset: 0, animated: true }));

  return (
    <Page
      {...pageState}
      hasHorizontalPadding={false}
      centered={false}
      isUnderConstruction={isFlagOn(FeatureFlagType.ArticlesUnderConstruction)}
      isLoading={!hasLoadedArticles}
      loading={<ArticleSkeleton />}
      header={
        <SearchHeader
          hasLoadedArticles={hasLoadedArticles}
          onSearch={setSearchTerm}
          filterChips={
            hasLoadedArticles &&
            !pageState.isError && (
              <TagSelector
                hasHorizontalPadding
                variant="outlined"
                items={chips}
                selectedItems={selectedChips}
                onSelect={setSelectedChips}
              />
            )
          }
        >
          <HeaderShadow ref={shadowRef} />
        </SearchHeader>
      }
    >
      <PagedList
        ref={listRef}
        query={articlesQuery}
        emptyState={t('NO_RESULTS_FOUND')}
        gap={12}
        renderItem={({ item }) => <ArticleItem {...item} />}
        keyboardShouldPersistTaps="handled"
        onScroll={({ nativeEvent }) => shadowRef.current?.setScrollOffset(nativeEvent.contentOffset.y)}
        ListHeaderComponent={<ArticlesBanner />}
        contentContainerStyle={styles.content}
      />
      <KeyboardSpacer />
    </Page>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 4, paddingBottom: PAGE.TAB_BOTTOM_PADDING } });

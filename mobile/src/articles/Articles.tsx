import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useArticles } from '@mirvela/data/src/articles/articles';
import type { ArticleFilters } from '@mirvela/data/src/articles/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useTabPress } from '@mirvela/navigation';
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
  const isFlagged = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const isEnabled = !isFlagged(FeatureFlagType.HideArticles);

  const [searchTerm, setSearchTerm] = useState('');
  // Keep the filters of the last successful response, so that the chips stay visible after an error.
  const [filters, setFilters] = useState<ArticleFilters>();
  const [hasLoaded, setHasLoaded] = useState(false);
  const { chips, selectedChips, setSelectedChips, filterParams } = useFilterChips(
    isEnabled,
    hasLoaded,
    filters,
  );
  const articles = useArticles(isEnabled, searchTerm, filterParams, true);
  const { pagingInfo, isSuccess, isPlaceholderData } = articles;
  if (pagingInfo && pagingInfo.filters !== filters) setFilters(pagingInfo.filters);
  if (isSuccess && !hasLoaded) setHasLoaded(true);
  const pageState = getPageState(articles);

  const listRef = useRef<ListHandle>(null);
  const shadowRef = useRef<HeaderShadowHandle>(null);
  const resultsKey = !isPlaceholderData && JSON.stringify([searchTerm, filterParams]);
  // Scroll to the top when the results of another search have loaded. Until then, the old results stay in place.
  useEffect(() => {
    if (resultsKey) listRef.current?.scrollToOffset({ offset: 0 });
  }, [resultsKey]);
  useTabPress(() => listRef.current?.scrollToOffset({ offset: 0, animated: true }));

  return (
    <Page
      {...pageState}
      hasHorizontalPadding={false}
      centered={false}
      isUnderConstruction={isFlagged(FeatureFlagType.ArticlesUnderConstruction)}
      isLoading={!hasLoaded}
      loading={<ArticleSkeleton />}
      header={
        <SearchHeader
          hasLoadedArticles={hasLoaded}
          onSearch={setSearchTerm}
          chips={
            hasLoaded &&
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
        query={articles}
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

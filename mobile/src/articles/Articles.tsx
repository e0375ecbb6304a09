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

/** All there is to read, to search and to narrow down. */
export function Articles() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ARTICLES' });
  const { featureStates } = useFeatureFlag();
  const isFlagged = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const isOffered = !isFlagged(FeatureFlagType.HideArticles);

  const [term, setTerm] = useState('');
  // A list that couldn't be read has none, and the chips stay as they were.
  const [filters, setFilters] = useState<ArticleFilters>();
  const [hasLoaded, setHasLoaded] = useState(false);
  const { chips, selectedChips, setSelectedChips, chosenFilters } = useFilterChips(
    isOffered,
    hasLoaded,
    filters,
  );
  const articles = useArticles(isOffered, term, chosenFilters, true);
  const { pagingInfo, isSuccess, isPlaceholderData } = articles;
  if (pagingInfo && pagingInfo.filters !== filters) setFilters(pagingInfo.filters);
  if (isSuccess && !hasLoaded) setHasLoaded(true);
  const state = getPageState(articles);

  const list = useRef<ListHandle>(null);
  const shadow = useRef<HeaderShadowHandle>(null);
  const shown = !isPlaceholderData && JSON.stringify([term, chosenFilters]);
  // Other results begin at their top. Until they are there, nothing moves.
  useEffect(() => {
    if (shown) list.current?.scrollToOffset({ offset: 0 });
  }, [shown]);
  useTabPress(() => list.current?.scrollToOffset({ offset: 0, animated: true }));

  return (
    <Page
      {...state}
      hasHorizontalPadding={false}
      centered={false}
      isUnderConstruction={isFlagged(FeatureFlagType.ArticlesUnderConstruction)}
      isLoading={!hasLoaded}
      loading={<ArticleSkeleton />}
      header={
        <SearchHeader
          isReady={hasLoaded}
          onSearch={setTerm}
          chips={
            hasLoaded &&
            !state.isError && (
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
          <HeaderShadow ref={shadow} />
        </SearchHeader>
      }
    >
      <PagedList
        ref={list}
        query={articles}
        emptyState={t('NO_RESULTS_FOUND')}
        gap={12}
        renderItem={({ item }) => <ArticleItem {...item} />}
        keyboardShouldPersistTaps="handled"
        onScroll={({ nativeEvent }) => shadow.current?.setOffset(nativeEvent.contentOffset.y)}
        ListHeaderComponent={<ArticlesBanner />}
        contentContainerStyle={styles.content}
      />
      <KeyboardSpacer />
    </Page>
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 4, paddingBottom: PAGE.TAB_BOTTOM_PADDING } });

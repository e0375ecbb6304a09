import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useArticles } from '@mirvela/data/src/articles/articles';
import type { ArticleFilters, ArticleListItem } from '@mirvela/data/src/articles/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useInFront, useTabPress } from '@mirvela/navigation';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Remounter, type RemounterHandle } from '@mirvela/ui/src/basics/Remounter';
import { List } from '@mirvela/ui/src/lists/List';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ArticleItem } from './list/ArticleItem';
import { ArticleSkeleton } from './list/ArticleSkeleton';
import { ArticlesBanner } from './list/ArticlesBanner';
import { HeaderShadow, type HeaderShadowHandle } from './list/HeaderShadow';
import { SearchHeader } from './list/SearchHeader';
import { useChips } from './list/useChips';

/** All there is to read, to search and to narrow down. */
export function Articles() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ARTICLES' });
  const { featureStates } = useFeatureFlag();
  const isFlagged = (flag: FeatureFlagType) => featureStates[flag] === FeatureFlagState.Flagged;
  const isOffered = !isFlagged(FeatureFlagType.HideArticles);

  const [term, setTerm] = useState('');
  // A list that couldn't be read has none, and the chips stay as they were.
  const [filters, setFilters] = useState<ArticleFilters>();
  const { chips, content, chosen, choose, chosenFilters } = useChips(isOffered, filters);
  const articles = useArticles(isOffered, term, chosenFilters, true);
  const { data, pagingInfo, isSuccess, isError, error, isPlaceholderData } = articles;
  const { hasNextPage, isFetchingNextPage, fetchNextPage, refetch } = articles;
  if (pagingInfo && pagingInfo.filters !== filters) setFilters(pagingInfo.filters);
  const [hasLoaded, setHasLoaded] = useState(false);
  if (isSuccess && !hasLoaded) setHasLoaded(true);
  const hasFailed = hasLoaded && isError && !pagingInfo;

  const selector = useRef<RemounterHandle>(null);
  useEffect(() => selector.current?.remount(), [content]);

  const list = useRef<ListHandle>(null);
  const shadow = useRef<HeaderShadowHandle>(null);
  const isInFront = useInFront();
  const shown = !isPlaceholderData && JSON.stringify([term, chosenFilters]);
  // Other results begin at their top. Until they are there, nothing moves.
  useEffect(() => {
    if (shown) list.current?.scrollToOffset({ offset: 0 });
  }, [shown]);
  useTabPress(() => list.current?.scrollToOffset({ offset: 0, animated: true }));

  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      isUnderConstruction={isFlagged(FeatureFlagType.ArticlesUnderConstruction)}
      isLoading={!hasLoaded}
      loading={<ArticleSkeleton />}
      isError={hasFailed}
      errorMessage={error.message}
      onRetry={refetch}
      header={
        <SearchHeader
          isReady={hasLoaded}
          onSearch={setTerm}
          chips={
            hasLoaded &&
            !hasFailed && (
              <Remounter ref={selector}>
                <TagSelector
                  hasHorizontalPadding
                  variant="outlined"
                  items={chips}
                  selectedItems={chosen}
                  onSelect={choose}
                />
              </Remounter>
            )
          }
        >
          <HeaderShadow ref={shadow} />
        </SearchHeader>
      }
    >
      <List<ArticleListItem>
        ref={list}
        data={data}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <ArticleItem {...item} />
          </View>
        )}
        keyboardShouldPersistTaps="handled"
        onScroll={({ nativeEvent }) => shadow.current?.setOffset(nativeEvent.contentOffset.y)}
        ListHeaderComponent={<ArticlesBanner />}
        ListEmptyComponent={
          <View style={styles.empty}>
            <EmptyState text={t('NO_RESULTS_FOUND')} />
          </View>
        }
        ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
        onEndReachedThreshold={0.5}
        onEndReached={() => {
          if (isInFront() && hasNextPage && !isFetchingNextPage && !isPlaceholderData) fetchNextPage();
        }}
        contentContainerStyle={styles.content}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingTop: 4, paddingBottom: PAGE.TAB_END },
  row: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 12 },
  empty: { flexGrow: 1, justifyContent: 'center' },
});

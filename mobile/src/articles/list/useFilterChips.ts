import { useArticleCategories } from '@mirvela/data/src/articles/articles';
import type { ArticleFilters } from '@mirvela/data/src/articles/types';
import { useEffect, useState } from 'react';
import { appendNewChips, type FilterChip, getFilterChips, toFilterParams } from './filterChips';

const NO_CHIPS: FilterChip[] = [];

/** Returns the filter chips above the article list. `filterParams` contains the selected ones as query parameters. */
export function useFilterChips(enabled: boolean, hasLoadedArticles: boolean, filters?: ArticleFilters) {
  const {
    data: categories,
    hasNextPage,
    isFetchingNextPage,
    isError,
    fetchNextPage,
  } = useArticleCategories(enabled);
  const hasFinishedLoadingCategories = !hasNextPage || isError;
  useEffect(() => {
    if (!hasFinishedLoadingCategories && !isFetchingNextPage) fetchNextPage();
  }, [hasFinishedLoadingCategories, isFetchingNextPage, fetchNextPage]);

  // Wait for all pages of the categories. Otherwise the chips would change after each page.
  const [displayedChips, setDisplayedChips] = useState(NO_CHIPS);
  const chips = appendNewChips(
    displayedChips,
    getFilterChips(filters, hasFinishedLoadingCategories ? categories : []),
  );
  if (hasLoadedArticles && chips.length > displayedChips.length) setDisplayedChips(chips);
  const [selectedChips, setSelectedChips] = useState(NO_CHIPS);
  return { chips, selectedChips, setSelectedChips, filterParams: toFilterParams(selectedChips) };
}

import { useArticleCategories } from '@mirvela/data/src/articles/articles';
import type { ArticleFilters } from '@mirvela/data/src/articles/types';
import { useEffect, useState } from 'react';
import { appendNewChips, type FilterChip, getFilterChips, toChosenFilters } from './filterChips';

const NONE: FilterChip[] = [];

/** The chips above the list, and those that she has chosen. */
export function useFilterChips(enabled: boolean, isShown: boolean, filters?: ArticleFilters) {
  const { data, hasNextPage, isFetchingNextPage, isError, fetchNextPage } = useArticleCategories(enabled);
  const isComplete = !hasNextPage || isError;
  useEffect(() => {
    if (!isComplete && !isFetchingNextPage) fetchNextPage();
  }, [isComplete, isFetchingNextPage, fetchNextPage]);

  // Categories come together, so that the chips change once and not with every page.
  const [shown, setShown] = useState(NONE);
  const chips = appendNewChips(shown, getFilterChips(filters, isComplete ? data : []));
  if (isShown && chips.length > shown.length) setShown(chips);
  const [selectedChips, setSelectedChips] = useState(NONE);
  return { chips, selectedChips, setSelectedChips, chosenFilters: toChosenFilters(selectedChips) };
}

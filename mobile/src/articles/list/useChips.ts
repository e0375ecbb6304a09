import { useArticleCategories } from '@mirvela/data/src/articles/articles';
import type { ArticleFilters } from '@mirvela/data/src/articles/types';
import { useEffect, useState } from 'react';
import { type Chip, chipsOf, filtersOf } from './chips';

const NONE: Chip[] = [];

/** The chips above the list, and those that she has chosen. The choice ends when there are other chips. */
export function useChips(enabled: boolean, filters?: ArticleFilters) {
  const { data, hasNextPage, isFetchingNextPage, isError, fetchNextPage } = useArticleCategories(enabled);
  const isComplete = !hasNextPage || isError;
  useEffect(() => {
    if (!isComplete && !isFetchingNextPage) fetchNextPage();
  }, [isComplete, isFetchingNextPage, fetchNextPage]);

  // Categories come together, so that the chips change once and not with every page.
  const chips = chipsOf(filters, isComplete ? data : []);
  const content = JSON.stringify(chips);
  const [choice, setChoice] = useState({ content, chosen: NONE });
  const chosen = choice.content === content ? choice.chosen : NONE;
  return {
    chips,
    content,
    chosen,
    choose: (next: Chip[]) => setChoice({ content, chosen: next }),
    chosenFilters: filtersOf(chosen),
  };
}

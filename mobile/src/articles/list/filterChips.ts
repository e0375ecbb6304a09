import type { ArticleFilterParams } from '@mirvela/data/src/articles/articles';
import type { ArticleCategory, ArticleFilters } from '@mirvela/data/src/articles/types';

/** A filter that the user can select. `value` is the filter's key, a comma and the label, as in `level,Easy`. */
export type FilterChip = { label: string; value: string };

const CATEGORY_FILTER_KEY = 'category';
const { compare: comparePersian } = new Intl.Collator('fa');

/** Whether a filter shows the user's saved articles. The Persian word means "save". */
export const isSavedFilter = (key: string, label: string) =>
  key.toLowerCase().includes('save') || label.includes('ذخیره');

/** Creates a chip for each filter and each subcategory. Filters for saved articles come first, the others by name. */
export function getFilterChips(
  filters: ArticleFilters = {},
  categories: ArticleCategory[] = [],
): FilterChip[] {
  const keysAndLabels = [
    ...Object.entries(filters)
      .filter(([key]) => key !== CATEGORY_FILTER_KEY)
      .flatMap(([key, labels]) => labels.map((label) => [key, label] as const)),
    ...categories.flatMap(({ children = [] }) =>
      children.map(({ title }) => [CATEGORY_FILTER_KEY, title] as const),
    ),
  ];
  const chips = new Map(
    keysAndLabels.map(([key, label]) => [
      `${key},${label}`,
      { label, isSaved: key !== CATEGORY_FILTER_KEY && isSavedFilter(key, label) },
    ]),
  );
  return [...chips]
    .sort(
      ([, first], [, second]) =>
        Number(second.isSaved) - Number(first.isSaved) || comparePersian(first.label, second.label),
    )
    .map(([value, { label }]) => ({ label, value }));
}

/**
 * Adds new chips at the end, so that the visible ones don't move. Never removes a chip: the response to a search
 * contains only the filters of the articles found, but the user must still be able to select the others.
 */
export function appendNewChips(currentChips: FilterChip[], newChips: FilterChip[]): FilterChip[] {
  const currentValues = new Set(currentChips.map(({ value }) => value));
  return [...currentChips, ...newChips.filter(({ value }) => !currentValues.has(value))];
}

/** Converts the selected chips to query parameters. Several labels of one filter are joined with commas. */
export function toFilterParams(selectedChips: FilterChip[]): ArticleFilterParams {
  const filterParams: ArticleFilterParams = {};
  for (const { value: keyAndLabel } of selectedChips) {
    // Split only at the first comma, because the label may contain commas, too.
    const commaIndex = keyAndLabel.indexOf(',');
    const key = keyAndLabel.slice(0, commaIndex);
    const label = keyAndLabel.slice(commaIndex + 1);
    filterParams[key] = key in filterParams ? `${filterParams[key]},${label}` : label;
  }
  return filterParams;
}

import type { ChosenFilters } from '@mirvela/data/src/articles/articles';
import type { ArticleCategory, ArticleFilters } from '@mirvela/data/src/articles/types';

/** What the list can be narrowed by. Its value is the filter's name, a comma and the label. */
export type FilterChip = { label: string; value: string };

const CATEGORY = 'category';
const { compare } = new Intl.Collator('fa');

/** Whether a filter shows what she has kept. */
export const isSavedFilter = (key: string, label: string) =>
  key.toLowerCase().includes('save') || label.includes('ذخیره');

/** The filters of the list and the topics below its categories, each once: first what she has kept, then by name. */
export function getFilterChips(
  filters: ArticleFilters = {},
  categories: ArticleCategory[] = [],
): FilterChip[] {
  const pairs = [
    ...Object.entries(filters)
      .filter(([key]) => key !== CATEGORY)
      .flatMap(([key, labels]) => labels.map((label) => [key, label] as const)),
    ...categories.flatMap(({ children = [] }) => children.map(({ title }) => [CATEGORY, title] as const)),
  ];
  const chips = new Map(
    pairs.map(([key, label]) => [
      `${key},${label}`,
      { label, isSaved: key !== CATEGORY && isSavedFilter(key, label) },
    ]),
  );
  return [...chips]
    .sort(
      ([, one], [, other]) => Number(other.isSaved) - Number(one.isSaved) || compare(one.label, other.label),
    )
    .map(([value, { label }]) => ({ label, value }));
}

/**
 * What she sees keeps its place, and what comes late follows. The answer to a search or a choice names only the filters
 * that it holds itself: she goes on with all of them.
 */
export function appendNewChips(shown: FilterChip[], chips: FilterChip[]): FilterChip[] {
  const values = new Set(shown.map(({ value }) => value));
  return [...shown, ...chips.filter(({ value }) => !values.has(value))];
}

/** What the list is asked with for the chosen chips, in the order in which she chose them. */
export function toChosenFilters(chosen: FilterChip[]): ChosenFilters {
  const filters: ChosenFilters = {};
  for (const { value } of chosen) {
    // A label may hold a comma of its own.
    const comma = value.indexOf(',');
    const key = value.slice(0, comma);
    const label = value.slice(comma + 1);
    filters[key] = key in filters ? `${filters[key]},${label}` : label;
  }
  return filters;
}

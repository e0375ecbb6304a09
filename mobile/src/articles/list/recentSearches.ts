import { normalizeSearchTerm } from '@mirvela/data/src/articles/searchTerm';

const KEPT = 5;

/** The last few searches with a new one at their head, each once. */
export function addRecentSearch(searches: string[], text: string): string[] {
  const term = normalizeSearchTerm(text);
  if (!term || term === searches[0]) return searches;
  return [term, ...searches.filter((search) => search !== term)].slice(0, KEPT);
}

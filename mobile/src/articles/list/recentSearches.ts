import { normalizeSearchTerm } from '@mirvela/data/src/articles/searchTerm';

const MAX_RECENT_SEARCHES = 5;

/** Moves or adds a search to the start of the list. Returns the same array if nothing changes, to avoid a re-render. */
export function addRecentSearch(searches: string[], text: string): string[] {
  const term = normalizeSearchTerm(text);
  if (!term || term === searches[0]) return searches;
  return [term, ...searches.filter((search) => search !== term)].slice(0, MAX_RECENT_SEARCHES);
}

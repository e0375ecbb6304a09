import {
  useActiveSearchBanners,
  usePopularSearches,
  useSearchFacets,
  useUserRecentSearches,
} from '@mirvela/data/src/shop/search';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents, type EventName } from '@mirvela/telemetry';
import type { SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Banners } from './Banners';
import { MatchingCategoryList } from './MatchingCategoryList';
import { NoResults } from './NoResults';
import { SearchHeader } from './SearchHeader';
import { SearchTagList } from './SearchTagList';

type Props = {
  /** The search text after a debounce delay. The search field may already contain a newer text. */
  debouncedQuery: string;
  onQueryChange: (query: string) => void;
  initialQuery: string;
  /** The opening animation of the modal has ended. */
  hasOpened: boolean;
  onDismiss: () => void;
};

/**
 * The search field gets the focus this long after the modal has opened. The focus opens the keyboard, which would make
 * the modal's animation stutter.
 */
const FOCUS_DELAY_MS = 100;

/** The parameters of the results page. `categoryFilter` limits the results to one category. */
const getResultsParams = (query: string, categoryFilter?: string) => ({
  query,
  ...(categoryFilter && { facetFilter: categoryFilter }),
});

/**
 * Shows recent and popular searches until the user types. Then it shows the categories that contain matching products.
 */
export function SearchContent({ debouncedQuery, onQueryChange, initialQuery, hasOpened, onDismiss }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  const searchInputRef = useRef<SearchInputHandle>(null);
  const lastSearchedTextRef = useRef('');
  const { data: recentSearches, refetch: refetchRecentSearches } = useUserRecentSearches();
  const { data: popularSearches, isLoading: isPopularLoading } = usePopularSearches();
  const { data: banners } = useActiveSearchBanners();
  const { data: categoriesResponse, isLoading: areCategoriesLoading } = useSearchFacets(
    debouncedQuery,
    debouncedQuery !== '',
  );
  const matchingCategories = categoriesResponse?.facet;
  const getCategoryFilter = (name: string) => `${matchingCategories?.facetName}:${name}`;
  const hasNoResults = debouncedQuery !== '' && matchingCategories?.records?.length === 0;

  useLayoutEffect(() => {
    if (initialQuery) searchInputRef.current?.setValue(initialQuery);
  }, [initialQuery]);
  useEffect(() => {
    if (!hasOpened) return;
    const timeout = setTimeout(() => searchInputRef.current?.focus(), FOCUS_DELAY_MS);
    return () => clearTimeout(timeout);
  }, [hasOpened]);

  function handleSearch(text: string) {
    lastSearchedTextRef.current = text;
    // The field's first call always passes an empty text, even if `initialQuery` has already filled the field. Ignore
    // texts that differ from what the field contains now.
    if (text === searchInputRef.current?.getValue()) onQueryChange(text);
    refetchRecentSearches();
  }

  /**
   * Handles the two cases in which the field doesn't call `onSearch`: the user clears a text before the debounce delay
   * ends, or types the last searched text again.
   */
  function handleChange(text: string) {
    if (text === '' || text === lastSearchedTextRef.current) onQueryChange(text);
  }

  function openResults(text: string, categoryFilter?: string) {
    onDismiss();
    Analytics.logEvent(AnalyticsEvents.ECommerceResultPLPVisit, { query: text });
    goTo(PAGES.PRODUCT_SEARCH.COMPONENT, getResultsParams(text, categoryFilter));
  }

  function submit() {
    const text = searchInputRef.current?.getValue() ?? '';
    // Don't open an empty results page. `hasNoResults` belongs to `debouncedQuery`, so it isn't valid for a newer text.
    if (!(hasNoResults && text === debouncedQuery)) openResults(text);
  }

  function searchForSuggestion(text: string, event: EventName) {
    // Shows the text in the field and starts the search without the debounce delay.
    searchInputRef.current?.onImmediateValueChange(text);
    Analytics.logEvent(event, { query: text });
  }

  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.page}
    >
      <SearchHeader
        ref={searchInputRef}
        placeholder={t('PLACEHOLDER')}
        onSearch={handleSearch}
        onChangeText={handleChange}
        onSubmit={submit}
        onDismiss={onDismiss}
      />
      {debouncedQuery === '' ? (
        <View style={styles.suggestions}>
          {!!recentSearches?.recentSearchTerms?.length && (
            <SearchTagList
              title={t('SEARCHES')}
              highlightedTitle={t('RECENT')}
              data={recentSearches.recentSearchTerms}
              onSearch={(text) => searchForSuggestion(text, AnalyticsEvents.ECommerceRecentSearch)}
            />
          )}
          <SearchTagList
            title={t('REPEATED_SEARCHES')}
            highlightedTitle={t('MIRVELA')}
            data={popularSearches?.popularSearchTerms ?? []}
            isLoading={isPopularLoading}
            onSearch={(text) => searchForSuggestion(text, AnalyticsEvents.ECommercePopularSearch)}
          />
        </View>
      ) : (
        <MatchingCategoryList
          query={debouncedQuery}
          categories={
            matchingCategories?.facetName ? (matchingCategories.records ?? []).filter(({ name }) => name) : []
          }
          isLoading={areCategoriesLoading}
          getUrl={(name) =>
            getScreenUrl(
              PAGES.PRODUCT_SEARCH.COMPONENT,
              getResultsParams(debouncedQuery, getCategoryFilter(name)),
            )
          }
          onSelect={(name) => {
            Analytics.logEvent(AnalyticsEvents.EcommerceSearchFacet, { query: debouncedQuery, facet: name });
            openResults(debouncedQuery, getCategoryFilter(name));
          }}
        />
      )}
      {hasNoResults && (
        <>
          <NoResults onDismiss={onDismiss} />
          <Banners banners={banners} onDismiss={onDismiss} />
        </>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingBottom: 24 },
  suggestions: { gap: 24, paddingTop: 16 },
});

import {
  useActiveSearchBanners,
  usePopularSearches,
  useSearchFacets,
  useUserRecentSearches,
} from '@mirvela/data/src/shop/search';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents, type EventName } from '@mirvela/telemetry';
import type { SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Banners } from './Banners';
import { FacetList } from './FacetList';
import { NoResults } from './NoResults';
import { SearchHeader } from './SearchHeader';
import { SearchTagList } from './SearchTagList';

type Props = {
  /** The text that has settled. What stands in the field may be ahead of it. */
  query: string;
  onQueryChange: (query: string) => void;
  initialQuery: string;
  /** The overlay has come in. */
  isOpen: boolean;
  onDismiss: () => void;
};

/** The keyboard would hold up what moves. */
const CALM = 100;

/** Offers earlier and popular searches, then where the typed text occurs. */
export function SearchContent({ query, onQueryChange, initialQuery, isOpen, onDismiss }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PRODUCT_SEARCH' });
  const field = useRef<SearchInputHandle>(null);
  const settled = useRef('');
  const { data: recent, refetch: readRecent } = useUserRecentSearches();
  const { data: popular, isLoading: isPopularLoading } = usePopularSearches();
  const { data: banners } = useActiveSearchBanners();
  const { data: found, isLoading: isFacetLoading } = useSearchFacets(query, query !== '');
  const facet = found?.facet;
  const isNowhere = query !== '' && facet?.records?.length === 0;

  useLayoutEffect(() => {
    if (initialQuery) field.current?.setValue(initialQuery);
  }, [initialQuery]);
  useEffect(() => {
    if (!isOpen) return;
    const focusing = setTimeout(() => field.current?.focus(), CALM);
    return () => clearTimeout(focusing);
  }, [isOpen]);

  function settle(text: string) {
    settled.current = text;
    // A new field reports that it is empty, also when it has been filled by then.
    if (text === field.current?.getValue()) onQueryChange(text);
    readRecent();
  }

  /** The field says nothing of a text that is taken back before it has settled, nor of one that it has told of. */
  function handleChange(text: string) {
    if (text === '' || text === settled.current) onQueryChange(text);
  }

  function open(text: string, facetFilter?: string) {
    onDismiss();
    Analytics.logEvent(AnalyticsEvents.ECommerceResultPLPVisit, { query: text });
    goTo(PAGES.PRODUCT_SEARCH.COMPONENT, { query: text, ...(facetFilter && { facetFilter }) });
  }

  function submit() {
    const text = field.current?.getValue() ?? '';
    // What is known of an earlier text says nothing about this one.
    if (!(isNowhere && text === query)) open(text);
  }

  function searchFor(text: string, event: EventName) {
    field.current?.onImmediateValueChange(text);
    Analytics.logEvent(event, { query: text });
  }

  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.page}
    >
      <SearchHeader
        ref={field}
        placeholder={t('PLACEHOLDER')}
        onSearch={settle}
        onChangeText={handleChange}
        onSubmit={submit}
        onDismiss={onDismiss}
      />
      {query === '' ? (
        <View style={styles.tags}>
          {!!recent?.recentSearchTerms?.length && (
            <SearchTagList
              title={t('SEARCHES')}
              highlightedTitle={t('RECENT')}
              data={recent.recentSearchTerms}
              onSearch={(text) => searchFor(text, AnalyticsEvents.ECommerceRecentSearch)}
            />
          )}
          <SearchTagList
            title={t('REPEATED_SEARCHES')}
            highlightedTitle={t('MIRVELA')}
            data={popular?.popularSearchTerms ?? []}
            isLoading={isPopularLoading}
            onSearch={(text) => searchFor(text, AnalyticsEvents.ECommercePopularSearch)}
          />
        </View>
      ) : (
        <FacetList
          query={query}
          records={facet?.facetName ? (facet.records ?? []).filter(({ name }) => name) : []}
          isLoading={isFacetLoading}
          onSelect={(name) => {
            Analytics.logEvent(AnalyticsEvents.EcommerceSearchFacet, { query, facet: name });
            open(query, `${facet?.facetName}:${name}`);
          }}
        />
      )}
      {isNowhere && (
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
  tags: { gap: 24, paddingTop: 16 },
});

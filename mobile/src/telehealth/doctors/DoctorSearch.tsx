import { useDoctorSearchClickMutation, useDoctorSearchQuery } from '@mirvela/data/src/telehealth/doctors';
import type { DoctorSearchItem } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo, useInFront, useParams, useVisitEvent } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DoctorCard } from './DoctorCard';

/** The screen comes in before it asks for anything. */
const START = 100;

/** Keeps the searched text in the address, and the field in step with a link that brings another one. */
function useQuery() {
  const { query } = useParams('DoctorSearch');
  const navigation = useNavigation<{ setParams: (params: { query?: string }) => void }>();
  const field = useRef<SearchInputHandle>(null);
  const reported = useRef<string>(undefined);
  useLayoutEffect(() => {
    if (query !== reported.current) field.current?.setValue(query ?? '');
  }, [query]);
  return {
    query,
    field,
    onSearch(text: string) {
      // The field reports the text that it had before the address filled it.
      if (text !== field.current?.getValue() || text === (query ?? '')) return;
      reported.current = text || undefined;
      navigation.setParams({ query: reported.current });
    },
  };
}

/** Finds doctors by their names and by what they treat. */
export function DoctorSearch() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTOR_SEARCH' });
  const { categoryId } = useParams('DoctorSearch');
  const { query, field, onSearch } = useQuery();
  const [hasStarted, setStarted] = useState(false);
  useEffect(() => {
    const starting = setTimeout(setStarted, START, true);
    return () => clearTimeout(starting);
  }, []);
  const {
    data,
    pagingInfo,
    isLoading,
    isError,
    error,
    hasNextPage,
    isFetchingNextPage,
    fetchNextPage,
    refetch,
  } = useDoctorSearchQuery(query, hasStarted);
  const { mutate: reportClick } = useDoctorSearchClickMutation();
  const isInFront = useInFront();
  useVisitEvent(AnalyticsEvents.TelehealthResultPLPVisit, { query });

  function open({ id: doctorId, position, defaultCategoryId }: DoctorSearchItem) {
    if (!isInFront()) return;
    const id = String(doctorId);
    if (pagingInfo?.queryId) reportClick({ queryId: pagingInfo.queryId, doctorId, position });
    Analytics.logEvent(AnalyticsEvents.TelehealthSelectDoctorSearchResult, { id });
    pushTo(PAGES.DOCTOR_DETAIL.COMPONENT, { id, categoryId: categoryId ?? defaultCategoryId });
  }

  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      isLoading={isLoading}
      isError={isError && !pagingInfo}
      errorMessage={error.message}
      onRetry={refetch}
      header={
        <Header>
          <SearchInput
            ref={field}
            autoFocus
            size="small"
            placeholder={t('PLACEHOLDER')}
            containerStyle={styles.field}
            onSearch={onSearch}
          />
        </Header>
      }
    >
      <List<DoctorSearchItem>
        // What is found anew is read from its top.
        key={query}
        data={data}
        keyExtractor={({ id }) => String(id)}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <View style={styles.row}>
            <DoctorCard {...item} onPress={() => open(item)} />
          </View>
        )}
        ListEmptyComponent={
          query ? (
            <View style={styles.empty}>
              <EmptyState text={t('NO_ITEM_FOUND')} />
            </View>
          ) : null
        }
        ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
        onEndReached={() => {
          if (hasNextPage && !isFetchingNextPage) fetchNextPage();
        }}
        contentContainerStyle={styles.content}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  field: { flex: 1 },
  content: { flexGrow: 1, paddingVertical: PAGE.PADDING.VERTICAL },
  row: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 12 },
  empty: { flexGrow: 1, justifyContent: 'center' },
});

import { useDoctorSearchClickMutation, useDoctorSearchQuery } from '@mirvela/data/src/telehealth/doctors';
import type { DoctorSearchItem } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo, useIsScreenFocused, useLogScreenVisit, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Header } from '@mirvela/ui/src/header/Header';
import { SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { KeyboardSpacer } from '@mirvela/ui/src/page/KeyboardSpacer';
import { Page } from '@mirvela/ui/src/page/Page';
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useHasTransitionEnded } from '../../common/useHasTransitionEnded';
import { DoctorCard } from './DoctorCard';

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
  const results = useDoctorSearchQuery(query, useHasTransitionEnded());
  const { mutate: reportClick } = useDoctorSearchClickMutation();
  const isInFront = useIsScreenFocused();
  useLogScreenVisit(AnalyticsEvents.TelehealthResultPLPVisit, { query });

  function open({ id: doctorId, position, defaultCategoryId }: DoctorSearchItem) {
    if (!isInFront()) return;
    const id = String(doctorId);
    const queryId = results.pagingInfo?.queryId;
    if (queryId) reportClick({ queryId, doctorId, position });
    Analytics.logEvent(AnalyticsEvents.TelehealthSelectDoctorSearchResult, { id });
    pushTo(PAGES.DOCTOR_DETAIL.COMPONENT, { id, categoryId: categoryId ?? defaultCategoryId });
  }

  return (
    <Page
      {...getPageState(results)}
      hasHorizontalPadding={false}
      centered={false}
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
      <PagedList
        // What is found anew is read from its top.
        key={query}
        query={results}
        emptyState={query && t('NO_ITEM_FOUND')}
        gap={12}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => <DoctorCard {...item} onPress={() => open(item)} />}
      />
      <KeyboardSpacer />
    </Page>
  );
}

const styles = StyleSheet.create({ field: { flex: 1 } });

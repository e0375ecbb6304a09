/*
 * Searches doctors by text and opens the page of the one that the user taps. The text travels in a
 * circle: the search field writes it to the URL, the URL parameter drives the query, and the query
 * fills the list. A tap reports the click for the search, logs it and then pushes the doctor's
 * page.
 */
import { useDoctorSearchClickMutation, useDoctorSearchQuery } from '@mirvela/data/src/telehealth/doctors';
import type { DoctorSearchItem } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  getScreenUrl,
  PAGES,
  pushTo,
  useIsScreenFocused,
  useLogScreenVisit,
  useParams,
} from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Header } from '@mirvela/ui/src/header/Header';
import { SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { KeyboardSpacer } from '@mirvela/ui/src/page/KeyboardSpacer';
import { Page } from '@mirvela/ui/src/page/Page';
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useHasOpeningTransitionEnded } from '../../common/useHasOpeningTransitionEnded';
import { DoctorCard } from './DoctorCard';

/** Keeps the searched text in the screen's URL. If a link changes the URL, the search field gets the new text. */
function useSearchText() {
  const { query } = useParams('DoctorSearch');
  const navigation = useNavigation<{ setParams: (params: { query?: string }) => void }>();
  const searchInputRef = useRef<SearchInputHandle>(null);
  // Tells the screen's own URL changes apart from those of a link. It is a ref because a change of
  // it must not cause a render.
  const lastTextWrittenToUrl = useRef<string>(undefined);
  useLayoutEffect(() => {
    // After the user has typed "ab", `query` and the remembered text are both "ab", so the field
    // is left alone. Writing to it here could overwrite letters typed in the meantime. If a link
    // then sets "cd", the two differ and the field is updated.
    if (query !== lastTextWrittenToUrl.current) searchInputRef.current?.setValue(query ?? '');
  }, [query]);
  return {
    query,
    searchInputRef,
    onSearch(text: string) {
      // The search field calls `onSearch` once at the start with an empty text, even if the URL has already filled the
      // field. Therefore ignore a text that differs from the field's current content.
      if (text !== searchInputRef.current?.getValue() || text === (query ?? '')) return;
      // An emptied field is stored as `undefined`, the same value that `query` has without the
      // parameter. The comparison in the effect above then still matches.
      lastTextWrittenToUrl.current = text || undefined;
      navigation.setParams({ query: lastTextWrittenToUrl.current });
    },
  };
}

export function DoctorSearch() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTOR_SEARCH' });
  const { categoryId } = useParams('DoctorSearch');
  const { query, searchInputRef, onSearch } = useSearchText();
  const searchQuery = useDoctorSearchQuery(query, useHasOpeningTransitionEnded());
  // The search text that the visible results belong to. It lags behind `query` while the results
  // of the previous search are still displayed as placeholder data.
  const [searchOfResults, setSearchOfResults] = useState(query);
  // Setting state during rendering makes React render again before it shows anything. The
  // comparison with `query` ends this after one extra pass.
  if (!searchQuery.isPlaceholderData && searchOfResults !== query) setSearchOfResults(query);
  const { mutate: reportClick } = useDoctorSearchClickMutation();
  const isScreenFocused = useIsScreenFocused();
  useLogScreenVisit(AnalyticsEvents.TelehealthResultPLPVisit, { query });

  // Used for both the link and the tap, so that they lead to the same page. A category in this
  // screen's URL takes precedence over the doctor's default category.
  const getDetailParams = ({ id, defaultCategoryId }: DoctorSearchItem) => ({
    id: String(id),
    categoryId: categoryId ?? defaultCategoryId,
  });
  function openDoctor(doctor: DoctorSearchItem) {
    // Ignores the second tap of a double tap, which would otherwise report the click and open the
    // page twice.
    if (!isScreenFocused()) return;
    const { id: doctorId, position } = doctor;
    const queryId = searchQuery.pagingInfo?.queryId;
    if (queryId) reportClick({ queryId, doctorId, position });
    Analytics.logEvent(AnalyticsEvents.TelehealthSelectDoctorSearchResult, { id: String(doctorId) });
    pushTo(PAGES.DOCTOR_DETAIL.COMPONENT, getDetailParams(doctor));
  }

  return (
    <Page
      {...getPageState(searchQuery)}
      hasHorizontalPadding={false}
      centered={false}
      header={
        <Header>
          <SearchInput
            ref={searchInputRef}
            autoFocus
            size="small"
            placeholder={t('PLACEHOLDER')}
            containerStyle={styles.searchInput}
            onSearch={onSearch}
          />
        </Header>
      }
    >
      <PagedList
        // Remount the list when the results of a new search have loaded, so that it starts at the top.
        key={searchOfResults}
        query={searchQuery}
        emptyState={query && t('NO_ITEM_FOUND')}
        gap={12}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => (
          <DoctorCard
            {...item}
            href={getScreenUrl(PAGES.DOCTOR_DETAIL.COMPONENT, getDetailParams(item))}
            onPress={() => openDoctor(item)}
          />
        )}
      />
      <KeyboardSpacer />
    </Page>
  );
}

const styles = StyleSheet.create({ searchInput: { flex: 1 } });

/*
 * Shows the user's visits as a paged list with a row of status tags above it. The selected tag is
 * the only state here. Its value goes to the query, its `emptyTextKey` picks the text for an empty
 * list, and a change of tag logs an event. Pressing a tag therefore only has to set the state: the
 * next render asks for the matching visits.
 */
import { ReservationStatusType } from '@mirvela/data/src/telehealth/enums';
import { type PatientReservation, usePatientReservations } from '@mirvela/data/src/telehealth/visits';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { useEffect, useState } from 'react';
import { TelehealthHeader } from '../home/TelehealthHeader';
import { ReservationCard } from './ReservationCard';

const { All, Active, Ended } = ReservationStatusType;

/**
 * The labels are translation keys, because `t` exists only inside the component. `as const` keeps
 * them as literal types instead of plain strings. The first entry is the initial filter.
 */
const STATUS_TAGS = [
  { value: All, label: 'ALL_RESERVATIONS', emptyTextKey: 'NO_RESERVATIONS' },
  { value: Active, label: 'ACTIVE_RESERVATIONS', emptyTextKey: 'NO_ACTIVE_RESERVATIONS' },
  { value: Ended, label: 'ENDED_RESERVATIONS', emptyTextKey: 'NO_ENDED_RESERVATIONS' },
] as const;

const getVisitCode = ({ code }: PatientReservation) => code;
const renderCard = ({ item }: { item: PatientReservation }) => <ReservationCard item={item} />;

export function MyReservations() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.MY_RESERVATIONS' });
  const [selectedTag, setSelectedTag] = useState<(typeof STATUS_TAGS)[number]>(STATUS_TAGS[0]);
  const visitsQuery = usePatientReservations(selectedTag.value);
  // This also runs after the first render, so opening the screen logs the filter `All` before the
  // user has pressed anything.
  useEffect(() => {
    Analytics.logEvent(AnalyticsEvents.TelehealthDoctorListFilter, { filterName: selectedTag.value });
  }, [selectedTag]);

  // These copies are new objects on every render, so the selected one is found by its `value`, not
  // by identity.
  const tags = STATUS_TAGS.map((item) => ({ ...item, label: t(item.label) }));
  return (
    <Page
      // While visits load, only the list shows a spinner. A spinner for the whole page would hide the filter tags.
      {...getPageState(visitsQuery.isLoadingError && visitsQuery)}
      hasHorizontalPadding={false}
      centered={false}
      header={<TelehealthHeader hasBack title={t('TITLE')} />}
    >
      <PagedList
        query={visitsQuery}
        emptyState={t(selectedTag.emptyTextKey)}
        keyExtractor={getVisitCode}
        renderItem={renderCard}
        ListHeaderComponent={
          <TagSelector
            hasHorizontalPadding
            items={tags}
            selectedItems={tags.filter(({ value }) => value === selectedTag.value)}
            onSelect={(selection) => {
              // If the user presses the selected tag again, `selection` is empty. Ignore that: one tag stays selected.
              const newTag = STATUS_TAGS.find(({ value }) => value === selection.at(-1)?.value);
              // The state gets the entry of `STATUS_TAGS`, not the translated copy. Choosing the
              // current entry again thus changes nothing and logs nothing.
              if (newTag) setSelectedTag(newTag);
            }}
          />
        }
      />
    </Page>
  );
}

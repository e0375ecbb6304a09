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

const TAGS = [
  { value: All, label: 'ALL_RESERVATIONS', none: 'NO_RESERVATIONS' },
  { value: Active, label: 'ACTIVE_RESERVATIONS', none: 'NO_ACTIVE_RESERVATIONS' },
  { value: Ended, label: 'ENDED_RESERVATIONS', none: 'NO_ENDED_RESERVATIONS' },
] as const;

const keyOf = ({ code }: PatientReservation) => code;
const drawCard = ({ item }: { item: PatientReservation }) => <ReservationCard item={item} />;

/** All her visits, the newest first. */
export function MyReservations() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.MY_RESERVATIONS' });
  const [tag, setTag] = useState<(typeof TAGS)[number]>(TAGS[0]);
  const reservations = usePatientReservations(tag.value);
  useEffect(() => {
    Analytics.logEvent(AnalyticsEvents.TelehealthDoctorListFilter, { filterName: tag.value });
  }, [tag]);

  const tags = TAGS.map((item) => ({ ...item, label: t(item.label) }));
  return (
    <Page
      // The list says by itself that it loads, and the tags stay.
      {...getPageState(reservations.isLoadingError && reservations)}
      hasHorizontalPadding={false}
      centered={false}
      header={<TelehealthHeader hasBack title={t('TITLE')} />}
    >
      <PagedList
        query={reservations}
        emptyState={t(tag.none)}
        keyExtractor={keyOf}
        renderItem={drawCard}
        ListHeaderComponent={
          <TagSelector
            hasHorizontalPadding
            items={tags}
            selectedItems={tags.filter(({ value }) => value === tag.value)}
            onSelect={(selection) => {
              // One is always chosen: a second press on it changes nothing.
              const chosen = TAGS.find(({ value }) => value === selection.at(-1)?.value);
              if (chosen) setTag(chosen);
            }}
          />
        }
      />
    </Page>
  );
}

import { ReservationStatusType } from '@mirvela/data/src/telehealth/enums';
import { type PatientReservation, usePatientReservations } from '@mirvela/data/src/telehealth/visits';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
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
  const { tokens } = useTheme();
  const [tag, setTag] = useState<(typeof TAGS)[number]>(TAGS[0]);
  const { data, pagingInfo, isError, error, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } =
    usePatientReservations(tag.value);
  useEffect(() => {
    Analytics.logEvent(AnalyticsEvents.TelehealthDoctorListFilter, { filterName: tag.value });
  }, [tag]);

  const tags = TAGS.map((item) => ({ ...item, label: t(item.label) }));
  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      // What fails later takes nothing off the screen.
      isError={isError && !pagingInfo}
      errorMessage={error.message}
      onRetry={refetch}
      header={<TelehealthHeader hasBack title={t('TITLE')} />}
    >
      <List<PatientReservation>
        data={data}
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
        ListEmptyComponent={
          <View style={styles.middle}>
            {pagingInfo ? <EmptyState text={t(tag.none)} /> : <Spinner color={tokens.PRIMARY.REGULAR} />}
          </View>
        }
        ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
        onEndReached={() => {
          if (hasNextPage && !isFetchingNextPage) fetchNextPage();
        }}
        onEndReachedThreshold={0.5}
        contentContainerStyle={styles.content}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingTop: 16, paddingBottom: 8 },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});

import type { useDoctorsList, useDoctorsMetadata } from '@mirvela/data/src/telehealth/doctors';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, PAGES, pushTo, type ScreenParams, useIsScreenFocused } from '@mirvela/navigation';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet } from 'react-native';
import { PLPSortFilterBar } from '../filters/PLPSortFilterBar';
import { SortAndFilterSheets } from '../filters/SortAndFilterSheets';
import { SortFilterContextProvider } from '../filters/SortFilterContext';
import { TelehealthHeader } from '../home/TelehealthHeader';
import { DoctorCard } from './DoctorCard';
import type { useDoctorListFilters } from './useDoctorListFilters';

type Props = ReturnType<typeof useDoctorListFilters> & {
  /** The ID of the category or collection of doctors, from the screen's URL. Without it, there is nothing to load. */
  routeId?: string | number;
  doctorsQuery: ReturnType<typeof useDoctorsList>;
  /** Loads the available filters and sort options. */
  filterOptionsQuery: ReturnType<typeof useDoctorsMetadata>;
  /** Called before the doctor's page opens. Use it for analytics. */
  onDoctorSelect: (doctorId: string, index: number) => void;
  /** The parameters of a doctor's page, without the doctor's id. */
  detailParams: Omit<ScreenParams<'DoctorDetail'>, 'id'>;
  /** Replaces the title that the server sends with the list. */
  customTitle?: string;
};

/** A list of doctors with filters and sort options. Used for categories and for collections. */
export function DoctorsList({
  filter,
  setFilters,
  routeId: categoryOrCollectionId,
  doctorsQuery,
  filterOptionsQuery,
  onDoctorSelect,
  detailParams,
  customTitle,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTORS' });
  const isScreenFocused = useIsScreenFocused();

  const getDetailParams = (id: string) => ({ id, ...detailParams });
  function openDoctor(doctorId: string, index: number) {
    // After the first tap of a double tap, this screen has lost focus. The second tap must not open the doctor again.
    if (!isScreenFocused()) return;
    onDoctorSelect(doctorId, index);
    pushTo(PAGES.DOCTOR_DETAIL.COMPONENT, getDetailParams(doctorId));
  }

  return (
    <SortFilterContextProvider
      value={filterOptionsQuery.data}
      defaultFilters={filter}
      onFiltersChange={setFilters}
      onSortChange={(ordering) => setFilters({ ...filter, ordering })}
    >
      <Page
        {...getPageState(Boolean(categoryOrCollectionId) && doctorsQuery, {
          otherQueriesToRetry: [filterOptionsQuery],
        })}
        hasHorizontalPadding={false}
        centered={false}
        header={<TelehealthHeader hasBack title={customTitle || doctorsQuery.pagingInfo?.title} />}
      >
        <PagedList
          query={doctorsQuery}
          emptyState={t('NO_RESULTS')}
          gap={12}
          renderItem={({ item, index }) => (
            <DoctorCard
              {...item}
              href={getScreenUrl(PAGES.DOCTOR_DETAIL.COMPONENT, getDetailParams(String(item.id)))}
              onPress={() => openDoctor(String(item.id), index)}
            />
          )}
          ListHeaderComponent={
            <PLPSortFilterBar horizontalPadding hasSheets={false} style={styles.filterBar} />
          }
        />
      </Page>
      <SortAndFilterSheets />
    </SortFilterContextProvider>
  );
}

const styles = StyleSheet.create({ filterBar: { marginBottom: 12 } });

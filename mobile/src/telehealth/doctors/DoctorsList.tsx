import type { useDoctorsList, useDoctorsMetadata } from '@mirvela/data/src/telehealth/doctors';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useIsScreenFocused } from '@mirvela/navigation';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet } from 'react-native';
import { FilterEditors } from '../filters/FilterEditors';
import { PLPSortFilterBar } from '../filters/PLPSortFilterBar';
import { SortFilterContextProvider } from '../filters/SortFilterContext';
import { TelehealthHeader } from '../home/TelehealthHeader';
import { DoctorCard } from './DoctorCard';
import type { useListFilter } from './useListFilter';

type Props = ReturnType<typeof useListFilter> & {
  /** Undefined for a screen that was opened without it: there is nothing to list. */
  routeId?: string | number;
  list: ReturnType<typeof useDoctorsList>;
  /** What the list can be narrowed and ordered by. */
  metadata: ReturnType<typeof useDoctorsMetadata>;
  onDoctorSelect: (doctorId: string, index: number) => void;
  navigateToDetail: (doctorId: string) => void;
  /** In place of the list's own title. */
  customTitle?: string;
};

/** Doctors to scroll through, with what narrows and orders them. */
export function DoctorsList({
  filter,
  setFilters,
  routeId,
  list,
  metadata,
  onDoctorSelect,
  navigateToDetail,
  customTitle,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTORS' });
  const isInFront = useIsScreenFocused();

  function open(doctorId: string, index: number) {
    // A second tap of the same press would open the doctor twice.
    if (!isInFront()) return;
    onDoctorSelect(doctorId, index);
    navigateToDetail(doctorId);
  }

  return (
    <SortFilterContextProvider
      value={metadata.data}
      defaultFilters={filter}
      onFiltersChange={setFilters}
      onSortChange={(ordering) => setFilters({ ...filter, ordering })}
    >
      <Page
        {...getPageState(Boolean(routeId) && list, { alsoRetry: [metadata] })}
        hasHorizontalPadding={false}
        centered={false}
        header={<TelehealthHeader hasBack title={customTitle || list.pagingInfo?.title} />}
      >
        <PagedList
          query={list}
          emptyState={t('NO_RESULTS')}
          gap={12}
          renderItem={({ item, index }) => (
            <DoctorCard {...item} onPress={() => open(String(item.id), index)} />
          )}
          ListHeaderComponent={<PLPSortFilterBar horizontalPadding style={styles.bar} />}
        />
      </Page>
      <FilterEditors />
    </SortFilterContextProvider>
  );
}

const styles = StyleSheet.create({ bar: { marginBottom: 12 } });

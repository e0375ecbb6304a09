import type { useDoctorsList, useDoctorsMetadata } from '@mirvela/data/src/telehealth/doctors';
import type { DoctorListItem } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useInFront } from '@mirvela/navigation';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet, View } from 'react-native';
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
  const isInFront = useInFront();
  const { data, pagingInfo, isLoading, isError, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } =
    list;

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
        hasHorizontalPadding={false}
        centered={false}
        isLoading={isLoading && Boolean(routeId)}
        isError={isError && !pagingInfo}
        onRetry={() => {
          refetch();
          if (metadata.data) return;
          // An attempt that is still on its way would be waited for, and may fail.
          metadata.remove();
          metadata.refetch();
        }}
        header={<TelehealthHeader hasBack title={customTitle || pagingInfo?.title} />}
      >
        <List<DoctorListItem>
          data={data}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item, index }) => (
            <View style={styles.row}>
              <DoctorCard {...item} onPress={() => open(String(item.id), index)} />
            </View>
          )}
          ListHeaderComponent={<PLPSortFilterBar horizontalPadding style={styles.bar} />}
          ListEmptyComponent={
            <View style={styles.empty}>
              <EmptyState text={t('NO_RESULTS')} />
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
      <FilterEditors />
    </SortFilterContextProvider>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingVertical: PAGE.PADDING.VERTICAL },
  bar: { marginBottom: 12 },
  row: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 12 },
  empty: { flexGrow: 1, justifyContent: 'center' },
});

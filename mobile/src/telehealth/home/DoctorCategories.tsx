import { useInvalidateMattermostChannelsAndMembers } from '@mirvela/chat/src/channels/channels';
import { useDoctorCategoriesQuery } from '@mirvela/data/src/telehealth/doctors';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, goTo, PAGES, useLogScreenVisit, useParams } from '@mirvela/navigation';
import { AnalyticsEvents } from '@mirvela/telemetry';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { DoctorCategoryCard } from './DoctorCategoryCard';
import { MyVisitsButton } from './MyVisitsButton';
import { TelehealthHeader } from './TelehealthHeader';

const openDoctors = (categoryId: number) => goTo(PAGES.DOCTORS.COMPONENT, { categoryId });

export function DoctorCategories() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTOR_CATEGORIES' });
  const departmentId = Number(useParams('DoctorCategories').departmentId);
  const isEnabled = true;
  // `Page` shows errors, so the query doesn't have to show a toast as well.
  const isSilent = true;
  const categoriesQuery = useDoctorCategoriesQuery(departmentId, isEnabled, isSilent);
  const { data } = categoriesQuery;
  const { invalidate: refetchUnreadMessages } = useInvalidateMattermostChannelsAndMembers();
  useFocusEffect(
    useCallback(() => {
      refetchUnreadMessages();
    }, [refetchUnreadMessages]),
  );
  useLogScreenVisit(AnalyticsEvents.DoctorCategoriesListPageVisitTelehealth);

  const visits = <MyVisitsButton key="visits" unreadLabel={t('NEW_MESSAGE')} />;
  return (
    <Page
      {...getPageState(categoriesQuery)}
      isScrollable
      header={<TelehealthHeader hasBack hasDivider title={t('TITLE')} leftActions={[visits]} />}
      style={styles.list}
    >
      {data?.length === 0 && <EmptyState text={t('NO_RESULTS')} />}
      {data?.map((category) => (
        <DoctorCategoryCard
          key={category.id}
          data={category}
          href={getScreenUrl(PAGES.DOCTORS.COMPONENT, { categoryId: category.id })}
          onPress={openDoctors}
        />
      ))}
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { gap: 16, paddingVertical: PAGE.PADDING.VERTICAL },
});

import { showToast } from '@mirvela/core';
import {
  useDoctorCancelNotification,
  useDoctorDetail,
  useDoctorNotification,
  useDoctorReviews,
} from '@mirvela/data/src/telehealth/doctor';
import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { Header } from '@mirvela/ui/src/header/Header';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { Page } from '@mirvela/ui/src/page/Page';
import { pageState } from '@mirvela/ui/src/page/pageState';
import { SortBottomSheet } from '@mirvela/ui/src/sheets/SortBottomSheet';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useGapify } from '../../common/support/useGapify';
import { DoctorDetailFooter } from '../booking/DoctorDetailFooter';
import { chosenVisit } from '../booking/visitChoice';
import { DoctorProfile } from './DoctorProfile';
import { DoctorReviewCard } from './DoctorReviewCard';
import { HeaderTabs, type Tab } from './ProfileTabs';
import { DoctorDetailSection, ProfileScroll, sectionId } from './profileScroll';

/** A doctor's page, where a visit is booked. Another doctor on the same screen remounts it. */
export function DoctorDetail() {
  const id = String(useParams('DoctorDetail').id);
  return <Doctor key={id} id={id} />;
}

/** Draws her eyes to the visits, which light up once. */
function useHighlight() {
  const { tokens } = useTheme();
  const progress = useSharedValue(0);
  const colors = [tokens.BACKGROUND.WHITE, tokens.PRIMARY.LIGHT];
  const style = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(progress.get(), [0, 1], colors),
  }));
  const highlight = () =>
    progress.set(withSequence(withTiming(1, { duration: 250 }), withTiming(0, { duration: 250 })));
  return { style, highlight };
}

function Doctor({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTOR_DETAIL' });
  const details = useDoctorDetail(id);
  const { data: doctor, isLoading } = details;

  const orders = [
    { label: t('SORT.NEWEST'), value: ItemsSortType.NEWEST },
    { label: t('SORT.OLDEST'), value: ItemsSortType.OLDEST },
  ] as const;
  const [order, setOrder] = useState<(typeof orders)[number]['value']>(ItemsSortType.NEWEST);
  const reviews = useDoctorReviews(id, order);
  const selectedOrder = orders.find(({ value }) => value === order);
  // The page stands: what couldn't be had in another order is no reason to take it away.
  if (reviews.isLoadingError && order !== ItemsSortType.NEWEST) setOrder(ItemsSortType.NEWEST);
  const sheet = useRef<BottomSheetHandle>(null);
  const support = useGapify();

  const [choice, choose] = useState<number>();
  const visitType = doctor && chosenVisit(doctor, choice);
  const { style, highlight } = useHighlight();

  const [scroll] = useState(() => new ProfileScroll());
  const list = useRef<ListHandle>(null);
  const tabs: Tab[] = [];
  const { TAGS, ABOUT_DOCTOR, VISIT_TYPES, REVIEWS } = DoctorDetailSection;
  if (doctor?.tagNames?.length) tabs.push({ id: sectionId(TAGS), label: t('SECTIONS.TAGS') });
  if (doctor) {
    tabs.push({ id: sectionId(ABOUT_DOCTOR), label: doctor.infoTitle });
    tabs.push({ id: sectionId(VISIT_TYPES), label: t('SECTIONS.VISIT_TYPES') });
  }
  if (reviews.data.length) tabs.push({ id: sectionId(REVIEWS), label: t('SECTIONS.REVIEWS') });
  const ids = tabs.map((tab) => tab.id).join();
  useEffect(() => scroll.setTabs(ids ? ids.split(',') : []), [scroll, ids]);

  function scrollToSection(section: string, arrived?: () => void) {
    const offset = scroll.aim(section, arrived);
    if (offset !== undefined) list.current?.scrollToOffset({ offset, animated: true });
  }

  const tellRequested = () => showToast({ text: t('NOTIFY_REQ_SENT') });
  const notification = useDoctorNotification(true, tellRequested);
  const cancellation = useDoctorCancelNotification(true, tellRequested);
  const facts = { id, doctorName: `${doctor?.firstName} ${doctor?.lastName}` };

  useEffect(() => {
    Analytics.logEvent(AnalyticsEvents.TelehealthDoctorProfilePageVisit, { id });
  }, [id]);

  const bar = { scroll, tabs, onPress: (section: string) => scrollToSection(section) };
  return (
    <>
      <Page
        {...pageState([details, reviews.isLoadingError && reviews])}
        hasHorizontalPadding={false}
        centered={false}
        header={
          <>
            <Header title={doctor?.title || ' '} />
            {doctor && <HeaderTabs {...bar} />}
          </>
        }
        footer={
          <DoctorDetailFooter
            doctor={doctor}
            isLoading={isLoading || notification.isLoading || cancellation.isLoading}
            selectedVisitType={visitType}
            onChoosePress={() => {
              showToast({ text: t('SELECT_VISIT_TYPE') });
              scrollToSection(sectionId(VISIT_TYPES), highlight);
            }}
            onNotify={() => {
              Analytics.logEvent(AnalyticsEvents.TelehealthNotifyUserWhenDocIsOnline, facts);
              notification.mutate({ doctorId: id });
            }}
            onCancelNotify={() => {
              Analytics.logEvent(AnalyticsEvents.TelehealthCancelUserNotificationForDoctor, facts);
              cancellation.mutate(id);
            }}
          />
        }
      >
        {doctor && (
          <PagedList
            ref={list}
            query={reviews}
            empty={
              <View style={styles.empty}>
                <EmptyState size="small" text={t('NO_COMMENT')} />
              </View>
            }
            renderItem={({ item }) => <DoctorReviewCard {...item} />}
            onScroll={({ nativeEvent }) => scroll.handleScroll(nativeEvent.contentOffset.y)}
            scrollEventThrottle={16}
            ListHeaderComponent={
              <DoctorProfile
                {...bar}
                doctor={doctor}
                visitType={visitType}
                onVisitTypeChange={(chosen) => choose(chosen.id)}
                visitTypeStyle={style}
                order={selectedOrder?.label ?? ''}
                onOrderPress={() => {
                  support.hideGapify();
                  sheet.current?.present();
                }}
              />
            }
            contentContainerStyle={styles.content}
          />
        )}
      </Page>
      <SortBottomSheet
        ref={sheet}
        items={[...orders]}
        selectedItem={selectedOrder}
        setSelected={({ value }) => setOrder(value)}
        onDismiss={support.showGapify}
      />
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 16 },
  empty: { paddingVertical: 24 },
});

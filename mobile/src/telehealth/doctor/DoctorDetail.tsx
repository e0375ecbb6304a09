import { joinTexts, showToast } from '@mirvela/core';
import {
  useDoctorCancelNotification,
  useDoctorDetail,
  useDoctorNotification,
  useDoctorReviews,
} from '@mirvela/data/src/telehealth/doctor';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { focusForScreenReader } from '@mirvela/survey/src/focusForScreenReader';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Header } from '@mirvela/ui/src/header/Header';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { StickySectionTabs } from '@mirvela/ui/src/sections/SectionTabs';
import { type SectionTab, useSections } from '@mirvela/ui/src/sections/useSections';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type Text } from 'react-native';
import {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { NoReviews } from '../../common/reviews/NoReviews';
import { useReviewOrder } from '../../common/reviews/useReviewOrder';
import { DoctorDetailFooter } from '../booking/DoctorDetailFooter';
import { getBookableVisitType } from '../booking/getBookableVisitType';
import { DoctorDetailSection, getSectionId } from './DoctorDetailSection';
import { DoctorProfile } from './DoctorProfile';
import { DoctorReviewCard } from './DoctorReviewCard';

/** A doctor's page, where the user books a visit. The `key` resets its state if the screen shows another doctor. */
export function DoctorDetail() {
  const id = String(useParams('DoctorDetail').id);
  return <DoctorPage key={id} id={id} />;
}

/** Highlights the visit types for a moment, to draw the user's attention to them. */
function useVisitTypeHighlight() {
  const { tokens } = useTheme();
  const highlightProgress = useSharedValue(0);
  const colors = [tokens.BACKGROUND.WHITE, tokens.PRIMARY.LIGHT];
  const style = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(highlightProgress.get(), [0, 1], colors),
  }));
  const highlight = () =>
    highlightProgress.set(withSequence(withTiming(1, { duration: 250 }), withTiming(0, { duration: 250 })));
  return { style, highlight };
}

function DoctorPage({ id }: { id: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.DOCTOR_DETAIL' });
  const { categoryId } = useParams('DoctorDetail');
  const doctorQuery = useDoctorDetail(id);
  const { data: doctor, isLoading } = doctorQuery;

  const { order, setOrder, resetOrderOnError } = useReviewOrder();
  const reviews = useDoctorReviews(id, order);
  resetOrderOnError(reviews);

  const [chosenVisitTypeId, setChosenVisitTypeId] = useState<number>();
  const selectedVisitType = doctor && getBookableVisitType(doctor, chosenVisitTypeId);
  const { style: highlightStyle, highlight } = useVisitTypeHighlight();
  const visitTypesHeadingRef = useRef<Text>(null);

  const tabs: SectionTab[] = [];
  const { TAGS, ABOUT_DOCTOR, VISIT_TYPES, REVIEWS } = DoctorDetailSection;
  if (doctor?.tagNames?.length) tabs.push({ id: getSectionId(TAGS), label: t('SECTIONS.TAGS') });
  if (doctor?.infoTitle) tabs.push({ id: getSectionId(ABOUT_DOCTOR), label: doctor.infoTitle });
  if (doctor) tabs.push({ id: getSectionId(VISIT_TYPES), label: t('SECTIONS.VISIT_TYPES') });
  if (reviews.data.length) tabs.push({ id: getSectionId(REVIEWS), label: t('SECTIONS.REVIEWS') });
  const listRef = useRef<ListHandle>(null);
  const sections = useSections(listRef, tabs);

  const showSuccessToast = () => showToast({ text: t('NOTIFY_REQ_SENT') });
  const notificationMutation = useDoctorNotification(true, showSuccessToast);
  const cancellationMutation = useDoctorCancelNotification(true, showSuccessToast);
  const analyticsParams = { id, doctorName: joinTexts(doctor?.firstName, doctor?.lastName) };

  useEffect(() => {
    Analytics.logEvent(AnalyticsEvents.TelehealthDoctorProfilePageVisit, { id });
  }, [id]);

  return (
    <Page
      {...getPageState([doctorQuery, reviews.isLoadingError && reviews], { notFoundMessage: t('GONE') })}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={doctor?.title || ' '} />}
      footer={
        <DoctorDetailFooter
          {...doctor}
          isDoctorLoaded={doctor !== undefined}
          categoryId={categoryId}
          isLoading={isLoading || notificationMutation.isLoading || cancellationMutation.isLoading}
          selectedVisitType={selectedVisitType}
          onChoosePress={() => {
            showToast({ text: t('SELECT_VISIT_TYPE') });
            // Also move the focus, so that keyboard and screen reader users continue at the visit types.
            if (visitTypesHeadingRef.current) focusForScreenReader(visitTypesHeadingRef.current);
            sections.scrollToSection(getSectionId(VISIT_TYPES)).then(highlight);
          }}
          onNotify={() => {
            Analytics.logEvent(AnalyticsEvents.TelehealthNotifyUserWhenDocIsOnline, analyticsParams);
            notificationMutation.mutate({ doctorId: id });
          }}
          onCancelNotify={() => {
            Analytics.logEvent(AnalyticsEvents.TelehealthCancelUserNotificationForDoctor, analyticsParams);
            cancellationMutation.mutate(id);
          }}
        />
      }
    >
      {doctor && <StickySectionTabs {...sections} />}
      {doctor && (
        <PagedList
          ref={listRef}
          query={reviews}
          emptyState={<NoReviews />}
          hasLoadingIndicator={false}
          renderItem={({ item }) => <DoctorReviewCard {...item} />}
          onScroll={sections.sectionTracker.onScroll}
          scrollEventThrottle={16}
          ListHeaderComponent={
            <DoctorProfile
              sections={sections}
              doctor={doctor}
              visitType={selectedVisitType}
              onVisitTypeChange={(visitType) => setChosenVisitTypeId(visitType.id)}
              visitTypeCardStyle={highlightStyle}
              visitTypesHeadingRef={visitTypesHeadingRef}
              order={order}
              setOrder={setOrder}
              areReviewsOutdated={reviews.isPlaceholderData}
            />
          }
          contentContainerStyle={styles.content}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 16 } });

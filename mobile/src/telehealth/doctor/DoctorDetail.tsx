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
import { getSelectedVisitType } from '../booking/getSelectedVisitType';
import { DoctorProfile } from './DoctorProfile';
import { DoctorReviewCard } from './DoctorReviewCard';
import { DoctorDetailSection, sectionId } from './sections';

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

  const { order, setOrder, resetOrderOnError } = useReviewOrder();
  const reviews = useDoctorReviews(id, order);
  resetOrderOnError(reviews);

  const [choice, choose] = useState<number>();
  const visitType = doctor && getSelectedVisitType(doctor, choice);
  const { style, highlight } = useHighlight();
  const visitTypes = useRef<Text>(null);

  const tabs: SectionTab[] = [];
  const { TAGS, ABOUT_DOCTOR, VISIT_TYPES, REVIEWS } = DoctorDetailSection;
  if (doctor?.tagNames?.length) tabs.push({ id: sectionId(TAGS), label: t('SECTIONS.TAGS') });
  if (doctor?.infoTitle) tabs.push({ id: sectionId(ABOUT_DOCTOR), label: doctor.infoTitle });
  if (doctor) tabs.push({ id: sectionId(VISIT_TYPES), label: t('SECTIONS.VISIT_TYPES') });
  if (reviews.data.length) tabs.push({ id: sectionId(REVIEWS), label: t('SECTIONS.REVIEWS') });
  const list = useRef<ListHandle>(null);
  const sections = useSections(list, tabs);

  const tellRequested = () => showToast({ text: t('NOTIFY_REQ_SENT') });
  const notification = useDoctorNotification(true, tellRequested);
  const cancellation = useDoctorCancelNotification(true, tellRequested);
  const facts = { id, doctorName: joinTexts(doctor?.firstName, doctor?.lastName) };

  useEffect(() => {
    Analytics.logEvent(AnalyticsEvents.TelehealthDoctorProfilePageVisit, { id });
  }, [id]);

  return (
    <Page
      {...getPageState([details, reviews.isLoadingError && reviews], { notFoundMessage: t('GONE') })}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={doctor?.title || ' '} />}
      footer={
        <DoctorDetailFooter
          doctor={doctor}
          isLoading={isLoading || notification.isLoading || cancellation.isLoading}
          selectedVisitType={visitType}
          onChoosePress={() => {
            showToast({ text: t('SELECT_VISIT_TYPE') });
            // Keys and screen readers go on from there, too.
            if (visitTypes.current) focusForScreenReader(visitTypes.current);
            sections.scrollToSection(sectionId(VISIT_TYPES)).then(highlight);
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
      {doctor && <StickySectionTabs {...sections} />}
      {doctor && (
        <PagedList
          ref={list}
          query={reviews}
          emptyState={<NoReviews />}
          renderItem={({ item }) => <DoctorReviewCard {...item} />}
          onScroll={sections.scrollSpy.onScroll}
          scrollEventThrottle={16}
          ListHeaderComponent={
            <DoctorProfile
              sections={sections}
              doctor={doctor}
              visitType={visitType}
              onVisitTypeChange={(chosen) => choose(chosen.id)}
              visitTypeStyle={style}
              visitTypesRef={visitTypes}
              order={order}
              setOrder={setOrder}
            />
          }
          contentContainerStyle={styles.content}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 16 } });

import type { PagerHandle } from '@mirvela/calendar/src/Pager';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { useEditCalendarMutation, useHomeQuery, usePregnantMutation } from '@mirvela/data/src/cycle/home';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  navigationRef,
  PAGES,
  parseBooleanParam,
  useGoBackOrOpenPage,
  useIsScreenFocused,
  useParams,
} from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRef, useState } from 'react';
import { CalendarScreenLayout } from './CalendarScreenLayout';
import { EndPregnancyModeSheet } from './EndPregnancyModeSheet';
import { getSelectedDaysNearMonth, toCalendarEdit } from './editRules';
import { getInitialMonth } from './monthRange';
import { usePeriodForm } from './usePeriodForm';

export function EditCalendar() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_CALENDAR' });
  const homeQuery = useHomeQuery();
  const profileQuery = useProfileQuery();
  // The editor needs the saved days and the user's period length to know which days a tap selects.
  if (homeQuery.data && profileQuery.data)
    return <PeriodEditor home={homeQuery.data} profile={profileQuery.data} />;
  return <Page {...getPageState([homeQuery, profileQuery])} header={<Header title={t('TITLE')} />} />;
}

/** How long the user sees the saved days before the screen closes. In pregnancy mode, it closes immediately. */
const CLOSE_DELAY_MS = 200;

function PeriodEditor({ home, profile }: { home: HomeData; profile: AccountProfile }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_CALENDAR' });
  const params = useParams('EditCalendar');
  const startsNewPeriod = parseBooleanParam(params.isStartPeriod);
  const yearsBeforeAndAfterToday = home.calendar.information?.yearly?.duration;
  const { pregnant } = home.homepage;

  const pagerRef = useRef<PagerHandle>(null);
  const [initialMonth] = useState(() => getInitialMonth(params, yearsBeforeAndAfterToday));
  const [visibleMonth, setVisibleMonth] = useState(initialMonth);
  const goBackOrOpenPage = useGoBackOrOpenPage();
  const { form, selectedDays, dayProps } = usePeriodForm(home, profile, {
    startsNewPeriod,
    close: () => goBackOrOpenPage((startsNewPeriod ? PAGES.MAIN_TAB : PAGES.CALENDAR).COMPONENT),
  });

  const isScreenFocused = useIsScreenFocused();
  const { mutateAsync: editCalendar } = useEditCalendarMutation();
  const pregnancyMutation = usePregnantMutation();
  const [isEndingPregnancyMode, setIsEndingPregnancyMode] = useState(false);
  const endPregnancyModeSheetRef = useRef<BottomSheetHandle>(null);

  const save = () =>
    form.save(async (changes) => {
      await editCalendar(toCalendarEdit(changes));
      Analytics.logEvent(AnalyticsEvents.SaveCalendar);
      // The server ends pregnancy mode when it saves a new period.
      if (pregnant) Analytics.logEvent(AnalyticsEvents.TurnOffPregnancyModeWithEditCalendar);
      else await new Promise((resolve) => setTimeout(resolve, CLOSE_DELAY_MS));
    });

  const endPregnancyMode = async () => {
    setIsEndingPregnancyMode(true);
    try {
      await pregnancyMutation.mutateAsync({ pregnant: false });
      Analytics.logEvent(AnalyticsEvents.TurnOffPregnancyMode);
      if (isScreenFocused() && navigationRef.canGoBack()) navigationRef.goBack();
    } catch {}
    setIsEndingPregnancyMode(false);
  };

  const submitButtonState = { loading: form.isSaving, disabled: isEndingPregnancyMode || !form.isChanged };
  const cancelButton = pregnant && (
    <Button
      type="text"
      fullWidth
      label={t('CANCEL')}
      loading={isEndingPregnancyMode}
      disabled={form.isSaving}
      onPress={endPregnancyMode}
    />
  );

  return (
    <>
      <CalendarScreenLayout
        pagerRef={pagerRef}
        title={t('TITLE')}
        initialMonth={initialMonth}
        yearsBeforeAndAfterToday={yearsBeforeAndAfterToday}
        onMonthChange={setVisibleMonth}
        mode="edit-period"
        selectedDays={getSelectedDaysNearMonth(selectedDays, visibleMonth)}
        dayProps={dayProps}
        footer={
          <>
            <Button
              {...submitButtonState}
              fullWidth
              label={t('SUBMIT')}
              onPress={() => (pregnant ? endPregnancyModeSheetRef.current?.present() : save())}
            />
            {cancelButton}
          </>
        }
      />
      {pregnant && (
        <EndPregnancyModeSheet ref={endPregnancyModeSheetRef}>
          <Button {...submitButtonState} fullWidth label={t('PREGNANCY_BOTTOM_SHEET.CTA')} onPress={save} />
          {cancelButton}
        </EndPregnancyModeSheet>
      )}
    </>
  );
}

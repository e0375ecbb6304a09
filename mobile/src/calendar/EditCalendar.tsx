import type { PagerHandle } from '@mirvela/calendar/src/Pager';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { useEditCalendarMutation, useHomeQuery, usePregnantMutation } from '@mirvela/data/src/cycle/home';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  navigationRef,
  PAGES,
  toBoolean,
  useIsScreenFocused,
  useLeaveScreen,
  useParams,
} from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRef, useState } from 'react';
import { getDaysNearMonth, toCalendarEdit } from './editRules';
import { MonthsScreen } from './MonthsScreen';
import { getInitialMonth } from './monthRange';
import { PregnancySheet } from './PregnancySheet';
import { usePeriodDays } from './usePeriodDays';

/** Where she corrects the days on which she bled. */
export function EditCalendar() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_CALENDAR' });
  const home = useHomeQuery();
  const profile = useProfileQuery();
  // What she ticks counts from what the server holds, so it has to be there first.
  if (home.data && profile.data) return <Editor home={home.data} profile={profile.data} />;
  return <Page {...getPageState([home, profile])} header={<Header title={t('TITLE')} />} />;
}

/** How long she sees that her days are saved. */
const FAREWELL = 200;

function Editor({ home, profile }: { home: HomeData; profile: AccountProfile }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_CALENDAR' });
  const params = useParams('EditCalendar');
  const isStartPeriod = toBoolean(params.isStartPeriod);
  const years = home.calendar.information?.yearly?.duration;
  const { pregnant } = home.homepage;

  const pager = useRef<PagerHandle>(null);
  const [month] = useState(() => getInitialMonth(params, years));
  const [shown, setShown] = useState(month);
  const leave = useLeaveScreen();
  const { form, selectedDays, dayProps } = usePeriodDays(home, profile, {
    isStartPeriod,
    close: () => leave((isStartPeriod ? PAGES.MAIN_TAB : PAGES.CALENDAR).COMPONENT),
  });

  const isInFront = useIsScreenFocused();
  const { mutateAsync: edit } = useEditCalendarMutation();
  const pregnancy = usePregnantMutation();
  const [isReturning, setReturning] = useState(false);
  const sheet = useRef<BottomSheetHandle>(null);

  const save = () =>
    form.save(async (days) => {
      await edit(toCalendarEdit(days));
      Analytics.logEvent(AnalyticsEvents.SaveCalendar);
      // The server has ended pregnancy mode with this.
      if (pregnant) Analytics.logEvent(AnalyticsEvents.TurnOffPregnancyModeWithEditCalendar);
      else await new Promise((resolve) => setTimeout(resolve, FAREWELL));
    });

  const returnToLastCycle = async () => {
    setReturning(true);
    try {
      await pregnancy.mutateAsync({ pregnant: false });
      Analytics.logEvent(AnalyticsEvents.TurnOffPregnancyMode);
      if (isInFront() && navigationRef.canGoBack()) navigationRef.goBack();
    } catch {}
    setReturning(false);
  };

  const submit = { loading: form.isSaving, disabled: isReturning || !form.isChanged };
  const cancel = pregnant && (
    <Button
      type="text"
      fullWidth
      label={t('CANCEL')}
      loading={isReturning}
      disabled={form.isSaving}
      onPress={returnToLastCycle}
    />
  );

  return (
    <>
      <MonthsScreen
        pager={pager}
        title={t('TITLE')}
        month={month}
        years={years}
        onMonthChange={setShown}
        mode="edit-period"
        selectedDays={getDaysNearMonth(selectedDays, shown)}
        dayProps={dayProps}
        footer={
          <>
            <Button
              {...submit}
              fullWidth
              label={t('SUBMIT')}
              onPress={() => (pregnant ? sheet.current?.present() : save())}
            />
            {cancel}
          </>
        }
      />
      {pregnant && (
        <PregnancySheet ref={sheet}>
          <Button {...submit} fullWidth label={t('PREGNANCY_BOTTOM_SHEET.CTA')} onPress={save} />
          {cancel}
        </PregnancySheet>
      )}
    </>
  );
}

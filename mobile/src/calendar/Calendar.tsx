import type { DayPressOptions } from '@mirvela/calendar/src/day-sheet/useDayPressHandler';
import type { PagerHandle } from '@mirvela/calendar/src/Pager';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';
import { DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useRef, useState } from 'react';
import { CalendarScreenLayout } from './CalendarScreenLayout';
import { getInitialMonth } from './monthRange';

const DAY_PROPS: DayPressOptions = {
  // The formatted date can be Jalali or Gregorian. The symptom form can read both, because `Date` recognizes Jalali
  // years.
  navigateToSymptoms: (date) =>
    goTo(PAGES.ADD_SYMPTOMS.COMPONENT, { date: date.format(DateFormat.Standard) }),
};

export function Calendar() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CALENDAR' });
  const homeQuery = useHomeQuery();
  const { data: home } = homeQuery;
  const pagerRef = useRef<PagerHandle>(null);
  const [initialMonth] = useState(() => getInitialMonth());

  const goToEditCalendar = () => {
    const { type, year, monthIndex } = pagerRef.current?.getAll() ?? initialMonth;
    goTo(PAGES.EDIT_CALENDAR.COMPONENT, {
      isStartPeriod: false,
      calendarType: type,
      initialYear: year,
      initialMonthIndex: monthIndex,
    });
  };

  if (!home) return <Page {...getPageState(homeQuery)} header={<Header />} />;
  return (
    <CalendarScreenLayout
      pagerRef={pagerRef}
      initialMonth={initialMonth}
      yearsBeforeAndAfterToday={home.calendar.information?.yearly?.duration}
      mode="period"
      dayProps={DAY_PROPS}
      footer={<Button fullWidth label={t('EDIT')} onPress={goToEditCalendar} />}
    />
  );
}

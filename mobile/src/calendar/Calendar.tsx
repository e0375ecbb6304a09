import type { DayProps } from '@mirvela/calendar/src/day-sheet/useDayPress';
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
import { MonthsScreen } from './MonthsScreen';
import { getInitialMonth } from './monthRange';

const DAY_PROPS: DayProps = {
  // In the calendar that she sees: a Jalali date is read back as one.
  navigateToSymptoms: (date) =>
    goTo(PAGES.ADD_SYMPTOMS.COMPONENT, { date: date.format(DateFormat.Standard) }),
};

/** Her cycle, month by month. */
export function Calendar() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CALENDAR' });
  const query = useHomeQuery();
  const { data: home } = query;
  const pager = useRef<PagerHandle>(null);
  const [month] = useState(() => getInitialMonth());

  const goToEditCalendar = () => {
    const { type, year, monthIndex } = pager.current?.getAll() ?? month;
    goTo(PAGES.EDIT_CALENDAR.COMPONENT, {
      isStartPeriod: false,
      calendarType: type,
      initialYear: year,
      initialMonthIndex: monthIndex,
    });
  };

  if (!home) return <Page {...getPageState(query)} header={<Header />} />;
  return (
    <MonthsScreen
      pager={pager}
      month={month}
      years={home.calendar.information?.yearly?.duration}
      mode="period"
      dayProps={DAY_PROPS}
      footer={<Button fullWidth label={t('EDIT')} onPress={goToEditCalendar} />}
    />
  );
}

import type { CalendarId } from '@mirvela/calendar/src/months';
import { Pager, type PagerHandle, type PagerProps } from '@mirvela/calendar/src/Pager';
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { Switch } from '@mirvela/ui/src/choice/Switch';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { type ReactNode, type RefObject, startTransition, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { convertMonth, getBrowsableDateRange, type MonthWithCalendar } from './monthRange';

type Props = Pick<PagerProps, 'mode' | 'dayProps' | 'selectedDays'> & {
  pagerRef: RefObject<PagerHandle | null>;
  title?: string;
  initialMonth: MonthWithCalendar;
  /** How many years before and after today the user can browse. Defaults to 1. */
  yearsBeforeAndAfterToday?: number;
  onMonthChange?: (month: MonthWithCalendar) => void;
  footer: ReactNode;
};

/**
 * After the user switches between Jalali and Gregorian, the new months are rendered after this delay. Rendering them is
 * slow and would block the animation of the switch.
 */
const CALENDAR_SWITCH_DELAY_MS = 100;
/** Widths in the header, including the gaps. The calendar switch gets the remaining width. */
const BACK_ARROW_AND_TITLE_WIDTH = 190;
const BACK_ARROW_WIDTH = 72;

/**
 * The screen layout that `Calendar` and `EditCalendar` share. Its header can switch between Jalali and Gregorian
 * months.
 */
export function CalendarScreenLayout({
  pagerRef,
  title,
  initialMonth,
  yearsBeforeAndAfterToday,
  onMonthChange,
  footer,
  ...pagerProps
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CALENDAR' });
  const windowSize = useWindowDimensions();
  const [calendarType, setCalendarType] = useState(initialMonth.type);

  const changeCalendar = (newType: CalendarId) => {
    const visibleMonth = pagerRef.current?.getAll();
    if (!visibleMonth) return;
    const newMonth = {
      type: newType,
      ...convertMonth(newType, visibleMonth, getBrowsableDateRange(newType, yearsBeforeAndAfterToday)),
    };
    setCalendarType(newType);
    pagerRef.current?.setAll({ ...newMonth, animate: true });
    onMonthChange?.(newMonth);
  };

  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      footer={footer}
      header={
        <Header
          title={
            title && (
              <ShrinkToFitText role="heading" style={styles.title}>
                {title}
              </ShrinkToFitText>
            )
          }
          leftActions={[
            <Switch<CalendarId>
              key="calendar"
              width={
                title
                  ? Math.min(Math.max(150, windowSize.width - BACK_ARROW_AND_TITLE_WIDTH), 200)
                  : Math.min(200, windowSize.width - BACK_ARROW_WIDTH)
              }
              initial={initialMonth.type === 'gregory' ? 0 : 1}
              options={[
                { label: t('GREGORIAN'), value: 'gregory' },
                { label: t('JALALI'), value: 'jalali' },
              ]}
              onPress={(newType) => {
                setTimeout(() => startTransition(() => changeCalendar(newType)), CALENDAR_SWITCH_DELAY_MS);
              }}
            />,
          ]}
        />
      }
    >
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={styles.months}
        contentContainerStyle={styles.content}
      >
        <Pager
          {...pagerProps}
          ref={pagerRef}
          fillMode="adjacent"
          initialType={initialMonth.type}
          initialYear={initialMonth.year}
          initialMonthIndex={initialMonth.monthIndex}
          initialWidth={Math.min(windowSize.width || MAX_CONTAINER_WIDTH, MAX_CONTAINER_WIDTH)}
          range={getBrowsableDateRange(calendarType, yearsBeforeAndAfterToday)}
          onCenterChange={onMonthChange}
        />
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  months: { flex: 1, width: '100%' },
  content: { paddingBottom: 16 },
});

import type { CalendarId } from '@mirvela/calendar/src/months';
import { Pager, type PagerHandle, type PagerProps } from '@mirvela/calendar/src/Pager';
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { FitText } from '@mirvela/ui/src/basics/FitText';
import { Switch } from '@mirvela/ui/src/choice/Switch';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { type ReactNode, type RefObject, startTransition, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { convertMonth, monthRange, type ShownMonth } from './monthRange';

type Props = Pick<PagerProps, 'mode' | 'dayProps' | 'selectedDays'> & {
  pager: RefObject<PagerHandle | null>;
  title?: string;
  /** On which it opens. */
  month: ShownMonth;
  /** How far it reaches, back and ahead. */
  years?: number;
  onMonthChange?: (month: ShownMonth) => void;
  footer: ReactNode;
};

/** The thumb of the switch gets going before the months are drawn. */
const HEAD_START = 100;
/** The arrow, a title and the gaps between them; the switch gets what is left, if it can be read there. */
const BESIDE_SWITCH = 190;
const BESIDE_SWITCH_ALONE = 72;

/** Months to turn, in the calendar of her choice. */
export function MonthsScreen({ pager, title, month, years, onMonthChange, footer, ...months }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CALENDAR' });
  const window = useWindowDimensions();
  const [type, setType] = useState(month.type);

  const turnTo = (to: CalendarId) => {
    const shown = pager.current?.getAll();
    if (!shown) return;
    const target = { type: to, ...convertMonth(to, shown, monthRange(to, years)) };
    setType(to);
    pager.current?.setAll({ ...target, animate: true });
    onMonthChange?.(target);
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
              <FitText role="heading" style={styles.title}>
                {title}
              </FitText>
            )
          }
          leftActions={[
            <Switch<CalendarId>
              key="calendar"
              width={
                title
                  ? Math.min(Math.max(150, window.width - BESIDE_SWITCH), 200)
                  : Math.min(200, window.width - BESIDE_SWITCH_ALONE)
              }
              initial={month.type === 'gregory' ? 0 : 1}
              options={[
                { label: t('GREGORIAN'), value: 'gregory' },
                { label: t('JALALI'), value: 'jalali' },
              ]}
              onPress={(to) => {
                setTimeout(() => startTransition(() => turnTo(to)), HEAD_START);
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
          {...months}
          ref={pager}
          fillMode="adjacent"
          initialType={month.type}
          initialYear={month.year}
          initialMonthIndex={month.monthIndex}
          initialWidth={Math.min(window.width || MAX_CONTAINER_WIDTH, MAX_CONTAINER_WIDTH)}
          range={monthRange(type, years)}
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

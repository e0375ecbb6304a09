import { type CalendarId, Pager, type PagerHandle, type PagerProps } from '@mirvela/calendar';
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Switch } from '@mirvela/ui/src/choice';
import { Header } from '@mirvela/ui/src/header';
import { Page } from '@mirvela/ui/src/page';
import { type ReactNode, type RefObject, startTransition, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { Footer } from './Footer';
import { monthIn, monthRange, type ShownMonth } from './monthRange';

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

const CALENDARS: CalendarId[] = ['gregory', 'jalali'];
/** The thumb of the switch gets going before the months are drawn. */
const HEAD_START = 100;

/** Months to turn, in the calendar of her choice. */
export function MonthsScreen({ pager, title, month, years, onMonthChange, footer, ...months }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CALENDAR' });
  const window = useWindowDimensions();
  const [type, setType] = useState(month.type);

  const turnTo = (to: CalendarId) => {
    const shown = pager.current?.getAll();
    if (!shown) return;
    const target = { type: to, ...monthIn(to, shown, monthRange(to, years)) };
    setType(to);
    pager.current?.setAll({ ...target, animate: true });
    onMonthChange?.(target);
  };

  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      header={
        <Header
          title={title}
          leftActions={[
            <Switch
              key="calendar"
              width={200}
              initial={CALENDARS.indexOf(type)}
              options={[
                { label: t('GREGORIAN'), value: CALENDARS[0] },
                { label: t('JALALI'), value: CALENDARS[1] },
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
      <Footer>{footer}</Footer>
    </Page>
  );
}

const styles = StyleSheet.create({ months: { flex: 1, width: '100%' }, content: { paddingBottom: 16 } });

import { Calendar } from '@mirvela/calendar/src/Calendar';
import { showToast } from '@mirvela/core';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toApiDate } from './answers';

export type Month = { year: number; monthIndex: number };

type Props = {
  /** The day that is selected when the question opens. The user can confirm it or select another day. */
  defaultAnswer?: string;
  markedDays: Date[];
  visibleMonth: Month;
  onMonthChange: (month: Month) => void;
  onAnswer: (day: string) => void;
};

// Future days can be pressed, too. A toast then explains why they can't be selected.
const allowAllDays = () => true;

export function DayQuestion({ defaultAnswer, markedDays, visibleMonth, onMonthChange, onAnswer }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ONBOARDING' });
  const [calendarRange] = useState(() => [Date().subtract(1, 'year'), Date()] as const);
  const saveDefaultAnswer = useEffectEvent(() => {
    if (defaultAnswer) onAnswer(toApiDate(Date(defaultAnswer)));
  });
  useLayoutEffect(() => saveDefaultAnswer(), []);

  return (
    <View style={styles.month}>
      <Calendar
        {...visibleMonth}
        mode="period-select"
        fillMode="adjacent"
        range={calendarRange}
        selectedDays={markedDays}
        onChange={(year, monthIndex) => onMonthChange({ year, monthIndex })}
        dayProps={{
          selectableCheck: allowAllDays,
          onPress(date) {
            if (date.isAfter(Date(), 'day')) showToast({ text: t('FUTURE_IS_NOT_SELECTABLE') });
            else onAnswer(toApiDate(date));
          },
        }}
      />
    </View>
  );
}

// `marginBottom` keeps the calendar at the top. If it was centred, its header would move when a month has more weeks.
const styles = StyleSheet.create({ month: { width: '100%', marginBottom: 'auto' } });

import { Calendar } from '@mirvela/calendar/src/Calendar';
import { showToast } from '@mirvela/core';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { toApiDate } from './answers';

export type Month = { year: number; monthIndex: number };

type Props = {
  /** What counts as her answer until she gives one. */
  defaultAnswer?: string;
  markedDays: Date[];
  month: Month;
  onMonthChange: (month: Month) => void;
  onAnswer: (day: string) => void;
};

const always = () => true;

/** Asks for a day of the past year. */
export function DayQuestion({ defaultAnswer, markedDays, month, onMonthChange, onAnswer }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ONBOARDING' });
  const [range] = useState(() => [Date().subtract(1, 'year'), Date()] as const);
  const propose = useEffectEvent(() => {
    if (defaultAnswer) onAnswer(toApiDate(Date(defaultAnswer)));
  });
  useLayoutEffect(() => propose(), []);

  return (
    <View style={styles.month}>
      <Calendar
        {...month}
        mode="period-select"
        fillMode="adjacent"
        range={range}
        selectedDays={markedDays}
        onChange={(year, monthIndex) => onMonthChange({ year, monthIndex })}
        dayProps={{
          selectableCheck: always,
          onPress(date) {
            if (date.isAfter(Date(), 'day')) showToast({ text: t('FUTURE_IS_NOT_SELECTABLE') });
            else onAnswer(toApiDate(date));
          },
        }}
      />
    </View>
  );
}

// Its head stays in place, however many weeks a month has.
const styles = StyleSheet.create({ month: { width: '100%', marginBottom: 'auto' } });

import { DatePickerModal } from '@mirvela/calendar/src/DatePickerModal';
import type { DateRange } from '@mirvela/calendar/src/months';
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Toggle } from '@mirvela/ui/src/choice/Toggle';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** "2026-01-30". */
  endDate: string | null;
  setEndDate: (day: string | null) => void;
};

const YEARS_AHEAD = 10;

/** The last day of the medicine. The switch is on when there is one, or when she is about to choose it. */
export function ReminderEndDate({ endDate, setEndDate }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.REMINDERS.REMINDER_END_DATE' });
  const styles = stylesOf(useTheme().tokens);
  const [isAwaited, setAwaited] = useState(false);
  const isOn = endDate !== null || isAwaited;
  // Where "decline" leads: to the first day that ever stood here.
  const [first, setFirst] = useState(endDate);
  if (first === null && endDate !== null) setFirst(endDate);

  const change = (day: string | null) => {
    setAwaited(false);
    setEndDate(day);
  };

  const [range, setRange] = useState<DateRange>();
  const [isOpen, setOpen] = useState(false);
  const open = () => {
    const today = Date().startOf('day');
    setRange([today, today.add(YEARS_AHEAD, 'year')]);
    setOpen(true);
  };
  const close = () => setOpen(false);

  return (
    <View>
      <Press
        role="switch"
        aria-checked={isOn}
        aria-label={t('END_DATE')}
        style={styles.switch}
        onPress={() => (isOn ? change(null) : setAwaited(true))}
      >
        <Text style={styles.name}>{t('END_DATE')}</Text>
        <Toggle isOn={isOn} />
      </Press>
      <Press fadeOnPress role="button" style={[styles.box, isOn && styles.boxOn]} onPress={open}>
        <Text style={[styles.day, !endDate && styles.placeholder]}>
          {endDate ? Date(endDate).toFormat(DateFormat.MonthWithDay) : t('END_DATE_INPUT')}
        </Text>
        <Icon name="ChevronLeft" />
      </Press>
      <Text style={styles.hint}>{t('END_DATE_HINT')}</Text>
      {range && (
        <DatePickerModal
          visible={isOpen}
          title={t('END_DATE_INPUT')}
          maxContainerWidth={MAX_CONTAINER_WIDTH}
          date={endDate ? Date(endDate) : range[0]}
          isChosen={Boolean(endDate)}
          setDate={(day) => change(day.toFormat(DateFormat.Standard, true))}
          dateRange={range}
          selectableCheck={(day) => !day.isBefore(range[0], 'day')}
          closeModal={close}
          onDismiss={() => {
            change(first);
            close();
          }}
        />
      )}
    </View>
  );
}

const stylesOf = themed(({ DEACTIVE, PRIMARY, TEXT }) =>
  StyleSheet.create({
    switch: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginBottom: 12,
    },
    name: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    box: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      minHeight: 48,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 7,
      borderColor: DEACTIVE.REGULAR,
    },
    boxOn: { borderColor: PRIMARY.REGULAR },
    day: { flex: 1, fontSize: 14 },
    placeholder: { color: TEXT.REGULAR },
    hint: { marginTop: 8, color: TEXT.REGULAR, fontSize: 12, lineHeight: 20 },
  }),
);

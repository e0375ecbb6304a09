/*
 * Shows a switch and a date box for the optional end of a reminder. The date belongs to the
 * parent, which receives a new date or null through `setEndDate`. Local state covers the rest: a
 * switch that is on without a date, the date to restore after a cancellation, and the picker with
 * its range. Turning the switch on neither opens the picker nor reports anything, because the date
 * is selected through the box.
 */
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
  /** Undefined or null if the reminder never ends. */
  endDate?: Date | null;
  /**
   * Receives null when the user turns the switch off, or cancels the picker before there has ever
   * been a date.
   */
  setEndDate: (endDate: Date | null) => void;
};

const MAX_YEARS_AHEAD = 10;

export function ReminderEndDate({ endDate = null, setEndDate }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.REMINDERS.REMINDER_END_DATE' });
  const styles = getStyles(useTheme().tokens);
  /** The user has turned on the switch, but hasn't selected a date yet. */
  const [isWaitingForDate, setWaitingForDate] = useState(false);
  // An existing date is enough to turn the switch on, so the waiting state matters only while
  // `endDate` is null.
  const isOn = endDate !== null || isWaitingForDate;
  // The first date that this field has ever had. The picker's cancel button restores it.
  const [endDateToRestore, setEndDateToRestore] = useState(endDate);
  // Runs at most once, when a field that started empty gets its first date. After that, the null
  // check fails.
  if (endDateToRestore === null && endDate !== null) setEndDateToRestore(endDate);

  // Clears the waiting state together with each change. Otherwise the switch would stay on after
  // the date has been removed.
  const changeEndDate = (newEndDate: Date | null) => {
    setWaitingForDate(false);
    setEndDate(newEndDate);
  };

  // Undefined until the first opening, so the modal isn't mounted before it is needed. Later it
  // stays mounted, and `isPickerOpen` shows or hides it.
  const [selectableRange, setSelectableRange] = useState<DateRange>();
  const [isPickerOpen, setPickerOpen] = useState(false);
  const openPicker = () => {
    // Read at each opening, so a screen that stays open past midnight starts its range at the new
    // day. Today itself can be selected, because the check in the picker rejects only earlier
    // days.
    const today = Date().startOf('day');
    setSelectableRange([today, today.add(MAX_YEARS_AHEAD, 'year')]);
    setPickerOpen(true);
  };
  const closePicker = () => setPickerOpen(false);

  return (
    <View>
      <Press
        role="switch"
        aria-checked={isOn}
        aria-label={t('END_DATE')}
        style={styles.switch}
        onPress={() => (isOn ? changeEndDate(null) : setWaitingForDate(true))}
      >
        <Text style={styles.title}>{t('END_DATE')}</Text>
        <Toggle isOn={isOn} />
      </Press>
      <Press
        fadeOnPress
        role="button"
        style={[styles.dateBox, isOn && styles.activeDateBox]}
        onPress={openPicker}
      >
        <Text style={[styles.date, !endDate && styles.placeholder]}>
          {endDate ? endDate.toFormat(DateFormat.MonthWithDay) : t('END_DATE_INPUT')}
        </Text>
        <Icon name="ChevronLeft" />
      </Press>
      <Text style={styles.hint}>{t('END_DATE_HINT')}</Text>
      {selectableRange && (
        <DatePickerModal
          visible={isPickerOpen}
          title={t('END_DATE_INPUT')}
          maxContainerWidth={MAX_CONTAINER_WIDTH}
          date={endDate ?? selectableRange[0]}
          shouldMarkDate={endDate !== null}
          setDate={(day) => changeEndDate(day.calendar('gregory'))}
          dateRange={selectableRange}
          selectableCheck={(day) => !day.isBefore(selectableRange[0], 'day')}
          closeModal={closePicker}
          onDismiss={() => {
            // If there was never a date, this passes null and also turns off a switch that was
            // waiting for one.
            changeEndDate(endDateToRestore);
            closePicker();
          }}
        />
      )}
    </View>
  );
}

const getStyles = themed(({ DEACTIVE, PRIMARY, TEXT }) =>
  StyleSheet.create({
    switch: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginBottom: 12,
    },
    title: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    dateBox: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      minHeight: 48,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 7,
      borderColor: DEACTIVE.REGULAR,
    },
    activeDateBox: { borderColor: PRIMARY.REGULAR },
    date: { flex: 1, fontSize: 14 },
    placeholder: { color: TEXT.REGULAR },
    hint: { marginTop: 8, color: TEXT.REGULAR, fontSize: 12, lineHeight: 20 },
  }),
);
